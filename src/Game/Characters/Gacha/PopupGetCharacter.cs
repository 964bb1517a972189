using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Announces the guest who has come to stay. Then it steps out of its capsule.</summary>
public sealed class PopupGetCharacter : Popup
{
    /// <summary>The guest stands before the light and behind the panel with the texts.</summary>
    const int FigureOrder = 3;

    static readonly Vector2 place = new(0, 35), size = new(0.8f);

    public List<ZNLabel> list_Title;
    public SceneObject obj_CharacterPos;
    public ZNLabel txt_CharName, txt_Desc;

    FigureView? figure;
    CharacterData guest = null!;
    Action closed = null!;

    /// <param name="closed">Runs when the player has welcomed the guest.</param>
    public void Init(CollectGimoEvent visit, Action closed)
    {
        (guest, this.closed) = (visit.gimo!, closed);
        foreach (var title in list_Title)
            title.SetKey("ATTEND_GIMO_DDAY_TITLE");
        txt_CharName.SetKey(MasterData.instance.GetCharInfoData(guest.charCode)?.getMainCharName() ?? guest.charCode);
        txt_Desc.Object.Active = visit.isHaveNextGimo;
        txt_Desc.SetKey("ATTEND_GIMO_DDAY_DESC");
        if (figure.Alive())
            figure.Object.Destroy();
        figure = GOHelper.InstantiateCharacter(guest.charCode, obj_CharacterPos, place, size, this.Get<Panel>()!.SortingOrder + FigureOrder);
        SoundManager.instance.PlaySound("fanfare_event_result");
    }

    public void Clicked_Okay() => Close();

    /// <summary>However the player leaves, the guest comes.</summary>
    public override void onPopupClose(bool byBackKey)
    {
        var (friend, then) = (guest, closed);
        UIManager.instance.DelayOperation(0, () => PopupGacha.Welcome(friend, then));
    }
}
