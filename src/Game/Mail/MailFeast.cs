using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What was taken together flies to the top bar, while a cheer shows for a moment.</summary>
public sealed class MailFeast : Component
{
    const float IconDelaySeconds = 0.08f, CheerSeconds = 1.8f;

    /// <summary>More of them would be a crowd.</summary>
    const int MostIcons = 12;

    public SceneObject obj_Cheer;

    Routine? cheering;

    /// <summary>Nothing else wants to be seen afterwards.</summary>
    public bool IsOver => !obj_Cheer.Active;

    /// <param name="gifts">With the places from which they fly.</param>
    public void Begin(IReadOnlyList<(EventReward Reward, Vector2 Start)> gifts)
    {
        SoundManager.instance.PlaySound("fanfare_item_reward");
        for (var i = 0; i < Math.Min(gifts.Count, MostIcons); i++)
            PopupManager.instance.panelUITop?.ShowFlyingGift(gifts[i].Reward, gifts[i].Start, i * IconDelaySeconds);
        // A late reply may find the mailbox closed.
        if (Object.ActiveInHierarchy)
            this.Restart(ref cheering, Cheer());
    }

    protected override void OnHidden() => obj_Cheer.Active = false;

    IEnumerator<Wait> Cheer()
    {
        obj_Cheer.ShowAnew();
        yield return Wait.Seconds(CheerSeconds);
        obj_Cheer.Active = false;
    }
}
