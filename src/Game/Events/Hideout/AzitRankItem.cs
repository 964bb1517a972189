using System.Globalization;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A player in the league of the hideout.</summary>
public sealed class AzitRankItem : RankRow
{
    /// <summary>Places behind it are told as a share of the league.</summary>
    const int LastNumber = 100;

    static readonly Color[] places = [Color.Parse("#A63901"), Color.Parse("#5F5F60"), Color.Parse("#8F3910"), Color.Parse("#1069AA")];

    static readonly Look own = new("azit_list_bg_02", Color.Parse("#FFC32C"), Color.Parse("#C93913"), Color.Parse("#8F4E05"));
    static readonly Look others = new("azit_list_bg_01", Color.Parse("#9CB0BB"), Color.Parse("#00407E"), Color.Parse("#31618E"));

    public SpriteView m_bgSprite, m_charSprite, m_charBgRoundSprite;
    public ScaleTween m_likeNumTween;

    int m_like;
    string m_charCode = "";
    bool m_isHasChar;

    /// <summary>Raised when the player has chosen the character of this row.</summary>
    public event Action? CharacterChosen;

    /// <param name="isHasChar">The player has the character of this row.</param>
    /// <param name="maxPlayer">How many the league has.</param>
    public void Init(AzitRanking rank, bool isHasChar, bool isMyRank, int maxPlayer)
    {
        (m_like, m_charCode, m_isHasChar) = (rank.like, rank.charCode, isHasChar);
        Show("icon_azit_medal_", rank.rank, RankName.Of(rank), Number(m_like));
        if (rank.rank > 0)
            this.rank.SetLiteral(rank.rank <= LastNumber ? $"{rank.rank}" : $"{Math.Ceiling(rank.rank * 100.0 / maxPlayer)}%");
        this.rank.Outline = rank.rank > 0 ? places[Math.Min(rank.rank, places.Length) - 1] : Color.Black;
        var look = isMyRank ? own : others;
        m_bgSprite.SpriteName = look.Ground;
        m_charBgRoundSprite.Color = look.Round;
        player.Fill = look.Name;
        score.Outline = look.Likes;
        var tier = MasterData.instance.GetCharInfoData(m_charCode)?.tier ?? 1;
        GOHelper.SetCharacterIcon(m_charSprite, tier, m_charCode);
    }

    /// <summary>Shows the likes without those that are still to come.</summary>
    public void SetPrevLikeNum(int minusLike) => score.SetLiteral(Number(m_like - minusLike));

    public void ShowAddLikeNum()
    {
        score.SetLiteral(Number(m_like));
        score.Fill = Color.Parse("#FFE45C");
        m_likeNumTween.Restart();
        StartRoutine(Rest());

        IEnumerator<Wait> Rest()
        {
            yield return Wait.Until(() => !m_likeNumTween.Enabled);
            score.Fill = Color.White;
            m_likeNumTween.Reset();
        }
    }

    public void Clicked_CharInfo() => PopupManager.instance.Open<PopupCharacterSummary>().Init(m_charCode, breakCount: 0,
        m_isHasChar ? PopupCharacterSummary.SummaryBtnType.USE : PopupCharacterSummary.SummaryBtnType.GACHA, useCallBack: () => CharacterChosen?.Invoke());

    static string Number(int likes) => likes.ToString("n0", CultureInfo.InvariantCulture);

    sealed record Look(string Ground, Color Round, Color Name, Color Likes);
}
