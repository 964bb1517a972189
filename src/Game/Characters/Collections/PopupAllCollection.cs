using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The gifts of all sets, those to be had first.</summary>
public sealed class PopupAllCollection : Popup
{
    public UITableView tb_AllCollection;
    /// <summary>Fades the end of the list.</summary>
    public SceneObject obj_Shadow;
    public ZNButton btn_AllReward;
    public SceneObject obj_AllRewardEnable, obj_AllRewardDisable;

    List<SetEffectData> list_TargetCollection = [];
    Action? closeCallBack;

    static PanelCharacterList List => CharacterSceneManager.characterList!;

    static List<string> Ready => [.. List.list_Collection.Values.Where(static set => set.IsReady).Select(static set => set.setId)];

    /// <param name="closeCallBack">Runs when it closes.</param>
    public void Init(Action closeCallBack)
    {
        this.closeCallBack = closeCallBack;
        list_TargetCollection = SetRecords.Sort_CollectionListOrderByTime(MasterData.instance.getSetEffectData(), List.list_Collection);
        obj_Shadow.Active = list_TargetCollection.Count > 0;
        Refresh();
    }

    public void UpdateCellForAllCollection(int index, SceneObject row)
    {
        var set = list_TargetCollection[index];
        row.Get<AllCollectionItem>()!.Set_AllCollectionInfo(index, set, List.list_Collection.GetValueOrDefault(set.setid));
    }

    public void Clicked_AllReward()
    {
        btn_AllReward.IsEnabled = false;
        SetGift.Claim(this, Ready, () =>
        {
            Refresh();
            Message.Tell("QUEST_EP_CLEAR_DESC");
        }, onFailure: CheckAcceptAllBtn);
    }

    /// <summary>The big button works while any gift is ready.</summary>
    public void CheckAcceptAllBtn()
    {
        btn_AllReward.IsEnabled = obj_AllRewardEnable.Active = Ready.Count > 0;
        obj_AllRewardDisable.Active = !obj_AllRewardEnable.Active;
    }

    public override void onPopupClose(bool byBackKey) => closeCallBack?.Invoke();

    void Refresh()
    {
        tb_AllCollection.SetCellCount(list_TargetCollection.Count);
        tb_AllCollection.m_scrollView.ResetPosition();
        CheckAcceptAllBtn();
    }
}
