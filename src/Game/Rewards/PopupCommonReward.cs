using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Shows what the player got. Its button tells where that is: "OK" when it was booked at once, "OPEN MAIL" when it waits in the mailbox.
/// <see cref="Rewards"/> opens it. While it shows something, further rewards wait until it has closed. Friends who came at once step out of their capsules then.</summary>
public sealed class PopupCommonReward : Popup, IBackKey
{
    const float FlightDelaySeconds = 0.7f;

    public SceneObject obj_Title, obj_BtnOk, obj_BtnGiftbox, obj_BtnDeco;
    public List<ZNLabel> txt_Titles;
    public ZNLabel txt_SubTitle;
    public List<RewardSlot> list_Items;
    public PassGauge obj_znPointGauge;
    public Animator m_boxAnim;
    public SceneObject m_boxObj;

    readonly Queue<Action> waiting = [];
    List<EventReward> rewards = [];
    Action? onOkay, onGiftBox, onDecoGo;
    bool isShowing, leadsToPass, m_isGetFizzoGun;

    /// <param name="isBooked">OK is the only way on.</param>
    /// <param name="onOkay">Runs when OK is pressed, before the popup closes, or when the friends are welcomed.</param>
    /// <param name="onGiftBox">Runs when the player goes to the mailbox.</param>
    /// <param name="isUnpacked">The rewards were unpacked before: no present opens.</param>
    public void Init(Caption title, List<EventReward>? rewards, bool isBooked, Action? onOkay = null, Action? onGiftBox = null, bool isUnpacked = false)
    {
        if (isShowing)
        {
            waiting.Enqueue(() => Init(title, rewards, isBooked, onOkay, onGiftBox, isUnpacked));
            return;
        }
        if (rewards == null)
        {
            Close();
            return;
        }
        (this.rewards, isShowing, leadsToPass) = (rewards, true, false);
        (this.onOkay, this.onGiftBox) = (onOkay, onGiftBox);
        m_boxObj.Active = m_boxAnim.Enabled = !isUnpacked;
        SoundManager.instance.PlaySound(isUnpacked ? "fanfare_item_reward" : "popup_gift_box");

        txt_Titles.ForEach(title.Show);
        SetButtons(rewards is [var single] ? single : null, isBooked);
        SetLayout(rewards);
    }

    public void onOkayBtn()
    {
        var hasFriend = rewards.Exists(static reward => reward.friend != null);
        if (!hasFriend)
            onOkay?.Invoke();
        if (m_isGetFizzoGun && EpisodeManager.Find<PanelEpisode>() != null)
            BubbleBlasterEvent.ShowFizzoGunGetAnimation(GameEvents.Current.Find("EV_FIZZOGUN1")!, new());
        Close();
        if (hasFriend)
            PopupGacha.WelcomeAll(rewards, onOkay);
        // A level of the pass has its gift ready.
        if (leadsToPass)
            LobbyPopups.LeadTo("EV_ZNPASS");
    }

    public void onGiftBoxBtn()
    {
        onGiftBox?.Invoke();
        Close();
        Mailbox.sendMailbox(won: rewards);
    }

    public void onDecoGoBtn()
    {
        onDecoGo?.Invoke();
        Close();
    }

    /// <summary>What was won is confirmed by a button.</summary>
    bool IBackKey.ClosesByBackKey() => false;

    protected override void OnHidden()
    {
        base.OnHidden();
        if (!isShowing)
            return;
        isShowing = false;
        if (waiting.Count > 0)
            UIManager.instance.StartRoutine(ShowNext());
    }

    IEnumerator<Wait> ShowNext()
    {
        yield return Rewards.Read;
        if (!this.Alive() || !waiting.TryDequeue(out var next))
            yield break;
        PopupManager.instance.Open<PopupCommonReward>();
        next();
    }

    /// <summary>Some rewards are never mailed when they come alone. A decoration leads to its room then.</summary>
    void SetButtons(EventReward? single, bool isBooked)
    {
        m_isGetFizzoGun = single?.rewardCode == "EV_FIZZOGUN";
        onDecoGo = single?.rewardType == "DECO_ITEM" ? RoomVisit.To(single.rewardCode) : null;
        obj_BtnDeco.Active = onDecoGo != null;
        isBooked |= m_isGetFizzoGun || single?.rewardType is "DECO_ITEM" or "ZNPOINT" or "HEART_FREE_APPLY";
        // The guided tour has its own way on.
        obj_BtnGiftbox.Active = !isBooked && !GuidedTour.IsOn;
        obj_BtnOk.Active = !obj_BtnGiftbox.Active && !obj_BtnDeco.Active;
        txt_SubTitle.Object.Active = m_isGetFizzoGun || !isBooked;
        txt_SubTitle.SetKey(m_isGetFizzoGun ? "ZG_EV_SPIN_DESC" : "COM_POP_RWD_DESC");
    }

    void SetLayout(List<EventReward> rewards)
    {
        var (spread, scale) = rewards.Count switch { <= 2 => (0, 1.3f), <= 6 => (35, 1f), _ => (65, 0.9f) };
        obj_Title.Position = new(0, 258 + spread);
        obj_BtnOk.Position = obj_BtnGiftbox.Position = obj_BtnDeco.Position = new(0, -66 - spread);
        obj_znPointGauge.Object.Active = false;
        for (var i = 0; i < list_Items.Count; i++)
        {
            var slot = list_Items[i];
            slot.Object.Active = i < rewards.Count;
            if (i >= rewards.Count)
                continue;
            slot.Object.Position = RewardRows.PlaceOf(i, rewards.Count);
            slot.Show(rewards[i], scale);
            Fly(rewards[i], slot.Object.WorldPosition);
        }
    }

    /// <summary>Hearts that run already fly to the top bar, points of the pass to their gauge.</summary>
    void Fly(EventReward reward, Vector2 start)
    {
        obj_znPointGauge.Object.Active = reward.rewardCode.Contains("ZNPOINT", StringComparison.Ordinal);
        if (reward.rewardType == "HEART_FREE_APPLY")
            PopupManager.instance.panelUITop?.ShowFlyingIcon(reward.rewardType, start, delay: FlightDelaySeconds);
        else if (reward.rewardType == "ZNPOINT" && obj_znPointGauge.Object.Active)
            leadsToPass = obj_znPointGauge.Show(reward, start);
    }
}
