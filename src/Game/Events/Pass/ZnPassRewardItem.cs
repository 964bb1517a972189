using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A level of the pass: the free reward on the left, that of premium players on the right.</summary>
public sealed class ZnPassRewardItem : Component
{
    const int Free = 0, Premium = 1;

    public SceneObject m_znFirstObj, m_znItemObj, m_firstDimObj;
    public SceneObject m_premiumDimObj, m_freeDimObj, m_premiumGetObj, m_freeGetObj;
    public List<ZNButton> m_firstBtns;
    public ZNButton m_premiumRewardBtn, m_freeRewardBtn;
    public ZNLabel m_levelLabel;

    int m_itemLevel;
    Action<int, bool> m_getRewardCallBack = null!;

    public void InitFirst(bool isPremium)
    {
        m_znFirstObj.Active = true;
        m_znItemObj.Active = false;
        m_firstDimObj.Active = !isPremium;
        m_firstBtns.ForEach(button => Enable(button, !isPremium));
        var side = m_znFirstObj.Find("OBJ_Premium")!;
        side.Find("IMG_Check")!.Active = isPremium;
        for (var i = 0; side.Find($"IMG_Lock{i}") is { } locked; i++)
            locked.Active = !isPremium;
    }

    /// <param name="taken">What was taken of this level.</param>
    /// <param name="getRewardCallBack">Gets the level, and whether it was its premium reward.</param>
    public void Init(int curLevel, DBZnPassLevelData level, ZnPassLevelReward? taken, Action<int, bool> getRewardCallBack)
    {
        m_znFirstObj.Active = false;
        m_znItemObj.Active = true;
        (m_itemLevel, m_getRewardCallBack) = (level.lv, getRewardCallBack);
        m_levelLabel.SetLiteral($"{level.lv}");
        Draw(m_freeRewardBtn, level.free_rw_type, level.free_rw_code, level.free_rw_count);
        Draw(m_premiumRewardBtn, level.premium_rw_type, level.premium_rw_code, level.premium_rw_count);
        var isReached = level.lv < curLevel;
        SetActiveFreeReward(isReached, taken is { freeReward: 1 });
        SetActivePremiumReward(isReached, taken is { premiumReward: 1 });
    }

    public void Clicked_FreeReward() => Take(Free);

    public void Clicked_PremiumReward()
    {
        if (PassRecord.IsPremium)
            Take(Premium);
        else
            Clicked_FirstPremiumReward();
    }

    public void Clicked_FirstPremiumReward()
    {
        if (!PassRecord.IsPremium)
            PopupManager.instance.Open<PopupZnPassBuyPremium>().Init();
    }

    static void Draw(ZNButton button, string type, string code, int count)
    {
        button.Object.Active = type != "";
        if (type == "")
            return;
        GOHelper.SetRewardIcon(button.Object.Find("IMG_Reward")!.Get<SpriteView>()!, type, code);
        button.Object.Find("TXT_Count")!.Get<ZNLabel>()!.SetLiteral(GOHelper.GetRewardCnt(type, code, count));
    }

    static void Enable(ZNButton button, bool isEnabled)
    {
        button.IsEnabled = isEnabled;
        var nod = button.Object.Get<Animator>()!;
        // The gift would stay tilted.
        if (!isEnabled && nod.Enabled)
            nod.Play("Ready");
        nod.Enabled = isEnabled;
    }

    static void Mark(ZNButton button, SceneObject dim, SceneObject get, bool isReached, bool isTaken)
    {
        Enable(button, isReached && !isTaken);
        dim.Active = button.Object.Find("IMG_Lock")!.Active = !isReached;
        get.Active = isReached && !isTaken;
        button.Object.Find("IMG_Check")!.Active = isTaken;
    }

    void SetActiveFreeReward(bool isReached, bool isTaken) => Mark(m_freeRewardBtn, m_freeDimObj, m_freeGetObj, isReached, isTaken);

    void SetActivePremiumReward(bool isReached, bool isTaken)
    {
        Mark(m_premiumRewardBtn, m_premiumDimObj, m_premiumGetObj, isReached && PassRecord.IsPremium, isTaken);
        // On a free pass it offers the premium one.
        m_premiumRewardBtn.IsEnabled |= !PassRecord.IsPremium;
    }

    void Take(int type)
    {
        var level = m_itemLevel;
        this.Ask<ToC_znpassrewardlevel>(new ToS_znpassrewardlevel { znpassType = type, znpassLevel = level }, reply =>
        {
            m_getRewardCallBack(level, type == Premium);
            ShowPopupReward(reply);
            if (m_itemLevel != level)
                return;
            if (type == Premium)
                SetActivePremiumReward(true, true);
            else
                SetActiveFreeReward(true, true);
        });
    }

    /// <summary>With the last gift that waited the pass closes.</summary>
    static void ShowPopupReward(ToC_znpassrewardlevel reply)
    {
        var reward = reply.reward!;
        if (reward.friend is { } friend)
        {
            PopupGacha.Welcome(friend);
            return;
        }
        Action? leave = PassRecord.Now!.levelReward ? null : static () => PopupManager.instance.Close<PopupZnPass>();
        if (reward.rewardType == "DECO_ITEM")
            Rewards.ShowBooked("DECO_ITEM_GET_NEW", [reward], leave);
        else
            Rewards.ShowMailed("ZNPASS_GET_RWD", [reward], leave, leave);
    }
}
