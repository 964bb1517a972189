using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The ways on from a friend who has just arrived.</summary>
public sealed class GachaResultButtons : Component
{
    public SceneObject obj_BtnNext, obj_BtnOkSpecial, obj_BtnOk, obj_BtnGiftBox, obj_BtnGoIdle;
    public DrawButton obj_BtnOnceMore;
    public ZNLabel txt_NextCnt;

    /// <param name="number">Which friend of this draw it is, from 1 on.</param>
    /// <param name="isGift">The friend wasn't drawn here.</param>
    /// <param name="again">The draw that can be repeated.</param>
    public void Show(int number, int count, bool isGift, TicketDraw? again)
    {
        Object.Active = true;
        var isLast = number == count;
        obj_BtnNext.Active = !isLast;
        txt_NextCnt.SetLiteral($"{number} / {count}");
        obj_BtnGiftBox.Active = isLast && isGift;
        obj_BtnGoIdle.Active = isLast && !isGift;
        obj_BtnOk.Active = isLast && !isGift && again != null;
        obj_BtnOkSpecial.Active = isLast && !isGift && again == null;
        obj_BtnOnceMore.Object.Active = false;
        if (obj_BtnOk.Active)
            obj_BtnOnceMore.Show(again!);
    }
}
