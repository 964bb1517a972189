using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What the guided tour gives at its end, on a board.</summary>
public sealed class TourPresents : Component
{
    const float FlightDelaySeconds = 0.7f;

    public List<RewardSlot> m_slots;

    List<EventReward> presents = [];

    public void Take(List<EventReward> presents)
    {
        this.presents = presents;
        for (var i = 0; i < m_slots.Count; i++)
        {
            m_slots[i].Object.Active = i < presents.Count;
            if (i < presents.Count)
                m_slots[i].Show(presents[i], scale: 1);
        }
    }

    protected override void OnShown() => StartRoutine(Present());

    /// <summary>Unlimited hearts run already: one flies to the counter.</summary>
    IEnumerator<Wait> Present()
    {
        SoundManager.instance.PlaySound("game_mission_clear_firework");
        // By then the slots lie side by side.
        yield return Wait.NextFrame;
        for (var i = 0; i < presents.Count; i++)
        {
            if (presents[i].rewardType == "HEART_FREE_APPLY")
                PopupManager.instance.panelUITop?.ShowFlyingIcon(presents[i].rewardType, m_slots[i].Object.WorldPosition, delay: FlightDelaySeconds);
        }
    }
}
