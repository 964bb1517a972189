using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A new player chooses who comes along.</summary>
public sealed class PopupFirstCharacterSelect : Popup
{
    /// <summary>Who they are, in the order of the list.</summary>
    static readonly string[] codes = ["C_QY01_001", "C_QD01_001", "C_QZ01_001", "C_QF01_001", "C_QX01_001", "C_QW01_001", "C_QJ01_001"];

    public List<SelectCharacter> list_Characters;
    public Button btn_OK;

    Action chosen = null!, declined = null!;
    string selectChaCode = "";
    bool b_ButtonClicked;

    /// <param name="chosen">Runs when the friend is the player's.</param>
    /// <param name="declined">Runs when the player has closed it without a choice.</param>
    public void Init(Action chosen, Action declined)
    {
        (this.chosen, this.declined) = (chosen, declined);
        b_ButtonClicked = false;
        Clicked_Character(-1);
    }

    /// <param name="index">Its place in the list; -1 for nobody.</param>
    public void Clicked_Character(int index)
    {
        for (var i = 0; i < list_Characters.Count; i++)
            list_Characters[i].Choose(i == index);
        selectChaCode = codes.ElementAtOrDefault(index) ?? "";
        btn_OK.IsEnabled = selectChaCode != "";
    }

    public void Clicked_OK()
    {
        if (b_ButtonClicked)
            return;
        b_ButtonClicked = true;
        this.Ask<ToC_prologend>(new ToS_prologend { charCode = selectChaCode }, reply =>
        {
            GlobalDataManager.prologFlag = 1;
            GlobalDataManager.UserData.userCharCode = reply.myBuddy?.charCode ?? selectChaCode;
            Close(chosen);
        }, onFailure: () => b_ButtonClicked = false);
    }

    public override void Clicked_Close()
    {
        if (!b_ButtonClicked)
            Close(declined);
    }
}
