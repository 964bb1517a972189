using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A guest of GIMO's is on the way: the gift of the day is taken right here, and the days until he comes are counted.</summary>
public sealed class GimoButton : Component, ISpecialEventButton
{
    const float SpeechSeconds = 4;

    public SceneObject obj_Finger, obj_RewardEffect, obj_SpeechBubble;
    public ZNLabel txt_Speech, txt_DDay;

    Routine? speech;

    static CollectGimoEvent? Visit => UIManager.instance.collectGimoData;

    public void Show(ToC_lounge reply)
    {
        Object.Active = Visit is { isHaveNextGimo: true } or { isTakenDailyReward: false };
        if (!Object.Active)
            return;
        ToggleActiveEffects(Visit!.isTakenDailyReward);
        SetDDay(Visit.dday);
        obj_SpeechBubble.Active = false;
        if (!Visit.isTakenDailyReward)
            Speak();
    }

    public void Clicked_GimoEvent()
    {
        if (Visit is not { } visit)
            return;
        if (visit.isTakenDailyReward)
        {
            Speak();
            this.Restart(ref speech, FallSilent());
            return;
        }
        this.Ask<ToC_gimoDailyRewards>(new ToS_gimoDailyRewards(), reply =>
        {
            visit.isTakenDailyReward = true;
            if (!visit.isHaveNextGimo)
                EventColumn.Remove(this);
            obj_SpeechBubble.Active = false;
            ToggleActiveEffects(taken: true);
            Rewards.ShowMailed(new("ATTEND_GIMO_DAILY_TITLE", visit.dday == 0 ? "DAY" : visit.dday), reply.rewards);
        });
    }

    void ToggleActiveEffects(bool taken) => obj_Finger.Active = obj_RewardEffect.Active = !taken;

    void SetDDay(int day) => txt_DDay.SetLiteral(day <= 0 ? "D-DAY" : $"D-{day}");

    /// <summary>The bubble plays anew each time.</summary>
    void Speak()
    {
        obj_SpeechBubble.ShowAnew();
        txt_Speech.SetKey(!Visit!.isTakenDailyReward ? "ATTEND_GIMO_REWARD" : Visit.dday != 0 ? "ATTEND_GIMO_ING" : "ATTEND_GIMO_COMPLETE", Visit.dday);
    }

    IEnumerator<Wait> FallSilent()
    {
        yield return Wait.Seconds(SpeechSeconds);
        obj_SpeechBubble.Active = false;
    }
}
