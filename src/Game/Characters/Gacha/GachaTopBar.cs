using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The currencies above the gacha. The player owns the amethysts of a draw at once, but they are counted when they have flown to their counter.</summary>
public sealed class GachaTopBar : Component
{
    const string Amethyst = "AMETHYST";

    int flying;

    static PanelUITop? Bar => PopupManager.instance.panelUITop;

    /// <summary>Forgets what was still to fly.</summary>
    public void Clear() => flying = 0;

    /// <summary>Keeps back what these friends bring.</summary>
    public void Await(List<CharacterData> friends) => flying += friends.Sum(AmethystsOf);

    public void Show()
    {
        Object.Active = true;
        ShowAmethysts();
    }

    public void Hide() => Object.Active = false;

    public void Fly(CharacterData friend)
    {
        if (Bar is not { obj_Amethyst.ActiveInHierarchy: true } bar)
            return;
        var count = AmethystsOf(friend);
        bar.SetFlyingIconAmethystCount(count);
        bar.ShowFlyingIcon(Amethyst, Vector2.Zero, () =>
        {
            flying -= count;
            if (Object.ActiveInHierarchy)
                ShowAmethysts();
        });
    }

    void ShowAmethysts() => Bar?.SetAmethystTextFromFlyingIcon(GlobalDataManager.UserData.userAmethyst - flying);

    static int AmethystsOf(CharacterData friend) =>
        GachaOutcome.Has(friend) ? MasterData.instance.GetCharGradeData(friend.tierNo)?.getamethyst ?? 0 : 0;
}
