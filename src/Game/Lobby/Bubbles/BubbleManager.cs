using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Friends look into the lobby, one after the other: with a remark, a hint that leads somewhere, or a gift.</summary>
public sealed class BubbleManager : Component, ILobbyPart
{
    const float HeadSeconds = 0.3f, FlightDelaySeconds = 0.7f;
    const float LabelPlace = 186, WideLabelPlace = 236;

    static readonly string[] m_charCodeArr = ["QZ", "QJ", "QW", "QF", "QD", "QX", "QY", "ZX"];

    static readonly Dictionary<string, string> m_rewardTitleDic = new()
    {
        ["QZ"] = "MM_GIFT_TITLE_007",
        ["QJ"] = "MM_GIFT_TITLE_008",
        ["QW"] = "MM_GIFT_TITLE_011",
        ["QF"] = "MM_GIFT_TITLE_010",
        ["QD"] = "MM_GIFT_TITLE_009",
        ["QX"] = "MM_GIFT_TITLE_012",
        ["QY"] = "MM_GIFT_TITLE_001",
        ["ZX"] = "MM_GIFT_TITLE_013",
    };

    public SceneObject m_charHeadObj, m_headBtn, m_bubbleRewardObj, m_bubbleNormalObj;
    public ZNLabel m_bubbleRewardLabel, m_bubbleNormalLabel, m_bubbleRewardCountLabel;
    public SpriteView m_rewardSprite;

    Routine? showing;
    bool m_isClick;

    /// <summary>Who didn't get the word before the player went on waits for the next visit.</summary>
    static ref List<string> m_bubbleQueue => ref UIManager.instance.list_Bubble;

    /// <summary>The newest come first, among them the gifts.</summary>
    public void Received(ToC_lounge reply) => m_bubbleQueue = [.. (reply.bubbleList ?? []).Union(m_bubbleQueue)];

    /// <summary>The lobby is the player's: now friends may speak. They don't interrupt the guided tour.</summary>
    public void Opened()
    {
        if (!GuidedTour.IsOn && showing is not { Running: true })
            StartRoutine(ref showing, ShowAll());
    }

    public void Clicked_Reward() => m_isClick = true;

    public void Clicked_Normal() => m_isClick = true;

    static int Seconds(string key) => MasterData.instance.GetBubbleConfigData().GetValueOrDefault(key)?.bb_value ?? 0;

    IEnumerator<Wait> ShowAll()
    {
        while (m_bubbleQueue.Count > 0)
        {
            var code = m_bubbleQueue[0];
            var pause = 0;
            if (MasterData.instance.GetBubbleConditionData().GetValueOrDefault(code) is { } row && BubbleTargets.CanGo(row.bb_go))
            {
                var friend = row.bb_char.Contains("RANDOM", StringComparison.Ordinal) ? Visitor() : row.bb_char;
                if (IsAway(friend) && SetText(row, friend))
                {
                    yield return Wait.Until(static () => LobbyPopups.IsPlayerBack);
                    yield return Wait.Run(Show(row, friend));
                    pause = Seconds("BB_NEXT_TIME");
                }
            }
            m_bubbleQueue.Remove(code);
            yield return Wait.Seconds(pause);
        }
    }

    static string Visitor()
    {
        var others = Array.FindAll(m_charCodeArr, IsAway);
        return others[World.Current.LooksRandom.Next(others.Length)];
    }

    /// <summary>Whoever lives in the room on show doesn't come to the door.</summary>
    static bool IsAway(string type) =>
        GlobalDataManager.roomList?.ElementAtOrDefault(RoomPages.LastSeen)?.areaList?.Exists(area => MasterData.instance.GetCharType(area.decoCode) == type) != true;

    IEnumerator<Wait> Show(DBBubbleConditionData row, string friend)
    {
        var isGift = IsGift(row);
        var bubble = isGift ? m_bubbleRewardObj : m_bubbleNormalObj;
        m_isClick = false;
        Move(friend, "start", "game_character_in");
        yield return Wait.Seconds(HeadSeconds);
        bubble.Active = m_headBtn.Active = true;
        // A gift waits until it is taken. A remark has its time while it can be read: not behind a window, or while somebody else speaks.
        for (float left = Seconds("BB_MAINTAIN_TIME"); !m_isClick && (isGift || left > 0); left -= bubble.Alpha > 0 ? World.Time.Step : 0)
            yield return Wait.NextFrame;
        var taken = m_isClick;
        if (taken)
            yield return Wait.Run(Take(row, friend));
        bubble.Active = m_headBtn.Active = false;
        Move(friend, "end", "game_character_out");
        if (taken && row.bb_type == "go")
            BubbleTargets.BubbleGo(row.bb_go);
    }

    /// <summary>Fetches what a bubble brings. One that can't be fetched ends without it.</summary>
    IEnumerator<Wait> Take(DBBubbleConditionData row, string friend)
    {
        using var guard = this.HoldFrontGuard();
        SoundManager.instance.PlaySound("butten_tap");
        ToC_bbreward? reply = null;
        var isOver = false;
        this.Ask<ToC_bbreward>(new ToS_bbreward { bb_condition_key = row.bb_condition_key, bb_charCode = friend }, received => reply = received, () => isOver = true);
        yield return Wait.Until(() => reply != null || isOver);
        if (reply?.rewards is not { Count: > 0 } rewards)
            yield break;
        if (IsGift(row))
        {
            guard.Dispose();
            Rewards.ShowMailed(m_rewardTitleDic[friend], rewards);
            yield return Rewards.Read;
            yield break;
        }
        foreach (var reward in rewards)
            PopupManager.instance.panelUITop?.ShowFlyingIcon(reward.rewardType, m_bubbleNormalObj.FindBelow("BubbleBtn")!.WorldPosition, () => isOver = true, FlightDelaySeconds);
        yield return Wait.Until(() => isOver || PopupManager.instance.panelUITop == null);
    }

    /// <returns>False when there is nothing to say.</returns>
    bool SetText(DBBubbleConditionData row, string friend)
    {
        var variant = World.LooksRandom.Next(row.bb_string_count) + 1;
        m_bubbleNormalObj.Position = m_bubbleNormalObj.Position with { X = friend == "QF" ? WideLabelPlace : LabelPlace };
        m_bubbleRewardObj.Position = m_bubbleRewardObj.Position with { X = m_bubbleNormalObj.Position.X };
        if (IsGift(row))
        {
            m_bubbleRewardLabel.SetKey($"{row.bb_condition_key}_{friend}_{variant:000}");
            ShowGift(row);
            return true;
        }
        if (row.bb_type != "go")
        {
            m_bubbleNormalLabel.SetKey($"{row.bb_condition_key}_{variant:000}");
            return true;
        }
        var key = $"{row.bb_condition_key}_{friend}_{variant:000}";
        if (row.bb_condition_key != "STAGE_RWD")
        {
            m_bubbleNormalLabel.SetKey(key);
            return true;
        }
        var reached = GlobalDataManager.UserData.userMaxStage;
        var next = MasterData.instance.GetEpisodeRewardData().Keys.Where(stage => stage > reached).DefaultIfEmpty().Min();
        m_bubbleNormalLabel.Format(key, next - reached);
        return next > 0;
    }

    /// <summary>The gift that stands for all, or the box that they are in.</summary>
    void ShowGift(DBBubbleConditionData row)
    {
        var (type, code, count) = row.repre_reward == 0 ? (row.box_img, row.box_img, 0) : row.Rewards().ElementAtOrDefault(row.repre_reward - 1);
        if (string.IsNullOrEmpty(type))
            return;
        GOHelper.SetRewardIcon(m_rewardSprite, type, code, makePixelPerfect: true);
        m_bubbleRewardCountLabel.Object.Active = count > 0;
        m_bubbleRewardCountLabel.SetLiteral(GOHelper.GetRewardCnt(type, code, count));
    }

    /// <summary>Lets a head in or out. It is silent beside the gacha.</summary>
    void Move(string friend, string way, string sound)
    {
        m_charHeadObj.Active = true;
        foreach (var head in m_charHeadObj.Children)
            head.Active = head.Name == friend;
        m_charHeadObj.Find($"{friend}/{friend}_anima")!.Get<Animator>()!.Play($"Textballoon{friend}{way}");
        if (PopupManager.instance.FindOpenPopup<PopupGacha>() == null)
            SoundManager.instance.PlaySound(sound);
    }

    static bool IsGift(DBBubbleConditionData row) => row.bb_type == "reward";
}
