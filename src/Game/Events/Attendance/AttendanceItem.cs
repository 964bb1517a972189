using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>One of the first six days with its gift.</summary>
public sealed class AttendanceItem : Component
{
    internal const string CheckSound = "event_attendance_check";

    public ZNLabel txt_day, txt_ItemCnt;
    public SceneObject obj_Char, obj_Item, obj_Complete, obj_CheckAni, obj_CheckImg;
    public SpriteView img_Char, img_Item;

    /// <param name="index">The day, from 0.</param>
    public void SetInfo(int index, DBAttendData? gift, bool isCompleted)
    {
        txt_day.Format("POP_ATTEND_DAY", index + 1);
        var isCharacter = gift?.resulttype == "CHAR";
        obj_Char.Active = isCharacter;
        obj_Item.Active = gift != null && !isCharacter;
        obj_Complete.Active = false;
        if (gift == null)
            return;
        GOHelper.SetRewardIcon(isCharacter ? img_Char : img_Item, gift.resulttype, gift.resultcode);
        txt_ItemCnt.SetLiteral(GOHelper.GetRewardCnt(gift.resulttype, gift.resultcode, gift.resultcount));
        if (isCompleted)
            PlayCheckAnimation(animate: false);
    }

    public void PlayCheckAnimation(bool animate)
    {
        obj_Complete.Active = true;
        obj_CheckAni.Active = animate;
        obj_CheckImg.Active = !animate;
        if (animate)
            SoundManager.instance.PlaySound(CheckSound);
    }
}
