using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The currencies above the gacha. The player owns the amethysts of a draw at once, but they are counted when they have flown to their counter.</summary>
public sealed class GachaTopBar : Component
{
    const string Amethyst = "AMETHYST";

    int toCome;

    static PanelUITop? Bar => PopupManager.instance.panelUITop;

    /// <summary>Forgets what was still to fly.</summary>
    public void Clear() => ToCome(0);

    /// <summary>Keeps back what these friends bring.</summary>
    public void Await(List<CharacterData> friends) => ToCome(toCome + friends.Sum(AmethystsOf));

    public void Show() => Object.Active = true;

    public void Hide() => Object.Active = false;

    public void Fly(CharacterData friend)
    {
        if (Bar is not { obj_Amethyst.ActiveInHierarchy: true } bar)
            return;
        var count = AmethystsOf(friend);
        bar.SetFlyingIconAmethystCount(count);
        bar.ShowFlyingIcon(Amethyst, Vector2.Zero, () => ToCome(toCome - count));
    }

    protected override void OnShown() => Bar?.AmethystsToCome = toCome;

    protected override void OnHidden() => Bar?.AmethystsToCome = 0;

    void ToCome(int count)
    {
        toCome = count;
        if (Object.ActiveInHierarchy)
            Bar?.AmethystsToCome = count;
    }

    static int AmethystsOf(CharacterData friend) =>
        GachaOutcome.Has(friend) ? MasterData.instance.GetCharGradeData(friend.tierNo)?.getamethyst ?? 0 : 0;
}
