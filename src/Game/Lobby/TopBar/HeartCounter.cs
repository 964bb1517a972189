using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The hearts in the top bar, with the time to the next one or the time in which they cost nothing.</summary>
public sealed class HeartCounter : Component
{
    public SceneObject obj_HeartNormal;
    public SceneObject obj_HeartInfinity;
    public ZNLabel txt_Heart;
    public ZNLabel txt_HeartCoolTime;

    public void Show()
    {
        var hearts = GlobalDataManager.UserData.userHeart;
        txt_Heart.SetLiteral(hearts >= 100 ? "99+" : hearts.ToString());
        var free = HeartRefill.FreeSecondsLeft > 0;
        obj_HeartInfinity.Active = free;
        obj_HeartNormal.Active = !free;
    }

    /// <summary>Counts down once a second.</summary>
    /// <param name="refresh">Called when hearts arrived, or when they cost something again.</param>
    public IEnumerator<Wait> CorCoolTime(Action refresh)
    {
        if (HeartRefill.FreeSecondsLeft >= 1)
        {
            for (var left = HeartRefill.FreeSecondsLeft; left > 0;)
            {
                left = HeartRefill.FreeSecondsLeft;
                ShowTime(left);
                yield return Wait.Seconds(1);
            }
            refresh();
            yield break;
        }
        if (GlobalDataManager.UserData.userHeart >= HeartRefill.maxHeartCount)
        {
            txt_Heart.SetLiteral(HeartRefill.maxHeartCount.ToString());
            txt_HeartCoolTime.usingStrTable = true;
            txt_HeartCoolTime.text = "HEART_MAX";
            yield break;
        }
        // A reply that took long may tell more than a whole heart.
        for (var left = Math.Min(HeartRefill.resetTime, HeartRefill.SecondsToNext); left > 0; left = HeartRefill.SecondsToNext)
        {
            ShowTime(left);
            yield return Wait.Seconds(1);
        }
        HeartRefill.ComputeHeartCoolTime();
        refresh();
    }

    void ShowTime(long seconds) => txt_HeartCoolTime.SetLiteral(GOHelper.GetTimeString((int)Math.Max(0, seconds), comma: true));
}
