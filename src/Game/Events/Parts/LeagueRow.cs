using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A player in the league of an event, beside the character who plays. A tap on that one tells more.</summary>
public abstract class LeagueRow : RankRow
{
    static readonly Color[] places = [Color.Parse("#A63901"), Color.Parse("#5F5F60"), Color.Parse("#8F3910"), Color.Parse("#1069AA")];

    public SpriteView m_bgSprite, m_charSprite, m_charBgRoundSprite;

    string m_charCode = "";
    bool m_isHasChar;

    /// <summary>Raised when the player has chosen the character of this row.</summary>
    public event Action? CharacterChosen;

    /// <param name="isHasChar">The player has the character of this row.</param>
    protected void Show(RankBase row, string points, bool isHasChar, Look look)
    {
        (m_charCode, m_isHasChar) = (row.charCode, isHasChar);
        Show("icon_azit_medal_", row.rank, RankName.Of(row), points);
        if (row.rank > 0)
            rank.SetLiteral($"{row.rank}");
        rank.Outline = row.rank > 0 ? places[Math.Min(row.rank, places.Length) - 1] : Color.Black;
        m_bgSprite.SpriteName = look.Ground;
        m_charBgRoundSprite.Color = look.Round;
        player.Fill = look.Name;
        score.Outline = look.Points;
        var tier = MasterData.instance.GetCharInfoData(m_charCode)?.tier ?? 1;
        GOHelper.SetCharacterIcon(m_charSprite, tier, m_charCode);
    }

    public void Clicked_CharInfo() => PopupManager.instance.Open<PopupCharacterSummary>().Init(m_charCode, breakCount: 0,
        m_isHasChar ? PopupCharacterSummary.SummaryBtnType.USE : PopupCharacterSummary.SummaryBtnType.GACHA,
        gachaCallBack: LeaveForGacha, useCallBack: () => CharacterChosen?.Invoke());

    /// <summary>The player goes to the gacha for that character.</summary>
    protected virtual void LeaveForGacha() { }

    /// <summary>The colours of a row; the player's own has others.</summary>
    protected sealed record Look(string Ground, Color Round, Color Name, Color Points);
}
