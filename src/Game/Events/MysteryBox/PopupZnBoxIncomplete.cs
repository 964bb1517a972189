using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The box of the day wants more keys. Shows all five with what is in them.</summary>
public sealed class PopupZnBoxIncomplete : Popup, IBackKey
{
    const float CloseDelaySeconds = 0.3f;
    const string Shaking = "box_nomal";

    public ZNLabel title, titleShadow, current, max, remainTime;
    public BoxModels boxes;
    public List<MysteryBoxStep> steps;

    public void setPopup(MysteryBoxEvent box)
    {
        SoundManager.instance.PlaySound(Shaking);
        title.Format("TITLE_MYSTERY_BOX", box.boxGrade + 1);
        titleShadow.Format("TITLE_MYSTERY_BOX", box.boxGrade + 1);
        current.SetLiteral($"{box.key}");
        max.SetLiteral($"/ {MysteryBoxButton.getRequireCount(box.boxGrade)}");
        boxes.Show(box.boxGrade, "Today_popup_on");
        remainTime.CountDown(box.SecondsLeft);
        for (var i = 0; i < steps.Count; i++)
            steps[i].Show(i, box.boxGrade, MasterData.instance.znBoxDatas[i]);
    }

    public void onOnKay() => PopupManager.instance.Close(Object, CloseDelaySeconds);

    bool IBackKey.ClosesByBackKey() => false;

    public override void onPopupClose(bool byBackKey) => SoundManager.instance.StopSound(Shaking);
}
