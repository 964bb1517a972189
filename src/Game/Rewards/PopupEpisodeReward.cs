using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Celebrates a cleared episode, or greets the player in a new one, with its gifts.</summary>
public sealed class PopupEpisodeReward : Popup
{
    const int PanelGap = 100, TopBarAbove = 1000;

    public List<ZNLabel> txt_Titles;
    public ZNLabel txt_Desc, txt_Button;
    public List<EpisodeRewardSlot> m_itemObj;
    public SceneObject m_clearEffect;
    public List<Panel> m_panel;

    Action? m_callBackClose;

    /// <param name="episodeIndex">0 for the first episode.</param>
    /// <param name="isClear">False greets the player in a new episode.</param>
    /// <param name="sortingOrder">The depth of its ground.</param>
    public void Init(int episodeIndex, List<EventReward> rewardList, bool isClear, Action? callBackClose, int sortingOrder)
    {
        for (var i = 0; i < m_panel.Count; i++)
            GOHelper.setPanelDepth(m_panel[i].Object, sortingOrder + i * PanelGap);
        if (isClear)
            PopupManager.instance.panelUITop?.SetPanelDepth(sortingOrder + TopBarAbove);
        m_callBackClose = callBackClose;
        m_clearEffect.Active = isClear;
        for (var i = 0; i < m_itemObj.Count; i++)
        {
            m_itemObj[i].Object.Active = i < rewardList.Count;
            if (i >= rewardList.Count)
                continue;
            m_itemObj[i].Object.Position = RewardRows.PlaceOf(i, rewardList.Count);
            m_itemObj[i].Show(rewardList[i]);
        }
        var data = MasterData.instance;
        var greeting = $"{data.getString("EP_POP_NEW_TITLE")}\n{data.getString($"WORLDMAP_EPI_NM_{episodeIndex + 1}")}";
        foreach (var title in txt_Titles)
            title.SetLiteral(isClear ? data.getString("EP_POP_CLEAR_TITLE") ?? "" : greeting);
        txt_Desc.SetKey(isClear ? "COM_POP_RWD_DESC" : "EP_POP_NEW_DESC");
        txt_Button.SetKey(isClear ? "EP_POP_BTN_NEXT" : "EP_POP_BTN_START");
        SoundManager.instance.PlaySound("fanfare_event_result");
    }

    public void Clicked_Button() => Close();

    public override void onPopupClose(bool byBackKey)
    {
        PopupManager.instance.panelUITop?.RestorePanelDepth();
        OnceOnly.Take(ref m_callBackClose)?.Invoke();
    }
}

/// <summary>One gift of an episode.</summary>
public sealed class EpisodeRewardSlot : Component
{
    public ZNLabel ITEM_TXT, ITEM_COUNT_TXT;
    public SpriteView reward_icon;
    public GridLayout NameTable;

    public void Show(EventReward reward)
    {
        ITEM_TXT.SetLiteral(GOHelper.GetRewardText(reward.rewardType, reward.rewardCode));
        ITEM_COUNT_TXT.SetLiteral($"x{reward.rewardCount}");
        GOHelper.SetRewardIcon(reward_icon, reward.rewardType, reward.rewardCode, makePixelPerfect: true);
        NameTable.Reposition();
    }
}
