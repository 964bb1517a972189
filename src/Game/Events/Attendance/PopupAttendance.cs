using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A gift for each day on which the player comes. The day that has just been reached is ticked off before its gift shows. Then there is time to read what the next days bring.</summary>
public sealed class PopupAttendance : Popup
{
    const int datMaxCount = 7;
    const float CheckDelaySeconds = 0.5f, CheckSeconds = 0.6f, ReadSeconds = 4;

    public SceneObject obj_Timer, obj_Day7Complete;
    public ZNLabel txt_Title, txt_TitleShadow, txt_Desc, txt_Deco, txt_Day7;
    public List<ZNLabel> list_TimeTxt;
    public List<AttendanceItem> list_RewardItem;

    Action? closeCallBack;
    Routine? corTimer;

    /// <param name="closeCallBack">Runs when it has closed, also when there was nothing to show.</param>
    public void Init(LoginAttendData attendance, Action? closeCallBack = null)
    {
        this.closeCallBack = closeCallBack;
        var gifts = MasterData.instance.GetAttendData(attendance.gachaCode) ?? [];
        if (gifts.Count == 0)
        {
            Close();
            return;
        }
        var isNewPlayer = attendance.gachaCode.Contains("NEWATTEND");
        txt_Title.text = txt_TitleShadow.text = isNewPlayer ? "NATTEND_POP_NM" : "POP_ATTEND_TITLE";
        txt_Desc.text = isNewPlayer ? "NATTEND_POP_DESC_01" : "POP_ATTEND_DESC";
        txt_Deco.text = isNewPlayer ? "NATTEND_POP_DESC_02" : "POP_ATTEND_7DAY_DESC";
        txt_Day7.Format("POP_ATTEND_DAY", datMaxCount);
        obj_Day7Complete.Active = false;
        obj_Timer.Active = !isNewPlayer || attendance.rwdCount < datMaxCount;
        if (obj_Timer.Active)
            SetTime(attendance.rwdInterval);
        SetReward(gifts, attendance.rwdCount);
        if (attendance.reward != null)
            StartRoutine(CorShowReward(attendance.reward, attendance.rwdCount));
    }

    public override void onPopupClose(bool byBackKey)
    {
        corTimer?.Stop();
        OnceOnly.Take(ref closeCallBack)?.Invoke();
    }

    void SetTime(long seconds) =>
        this.Restart(ref corTimer, Countdown.timeCheckForList(World.Time.UnixNow, seconds, list_TimeTxt, "POP_ATTEND_TIME", Clicked_Close));

    /// <param name="today">Counts from 1; only the days before it are ticked off yet.</param>
    void SetReward(List<DBAttendData> gifts, int today)
    {
        for (var day = 0; day < list_RewardItem.Count; day++)
            list_RewardItem[day].SetInfo(day, gifts.ElementAtOrDefault(day), isCompleted: day < today - 1);
    }

    IEnumerator<Wait> CorShowReward(EventReward reward, int day)
    {
        using (HoldFrontGuard())
        {
            yield return Wait.Seconds(CheckDelaySeconds);
            if (day < datMaxCount)
            {
                list_RewardItem[day - 1].PlayCheckAnimation(animate: true);
            }
            else
            {
                obj_Day7Complete.Active = true;
                SoundManager.instance.PlaySound(AttendanceItem.CheckSound);
            }
            yield return Wait.Seconds(CheckSeconds);
        }
        Rewards.ShowBooked("POP_ATTEND_TITLE", [reward]);
        yield return Rewards.Read;
        if (day < datMaxCount)
            yield return Wait.Seconds(ReadSeconds);
        Clicked_Close();
    }
}
