using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The page with all sets of characters.</summary>
public sealed class CollectionPage : Component
{
    public SortButtons m_collectionSort;
    public ZNLabel m_collectionCountLabel;
    public UITableView tb_Collection;

    List<SetEffectData> list_TargetCollection = [];

    Dictionary<string, CollectionData> Records => Object.GetAbove<PanelCharacterList>()!.list_Collection;

    public void Set_CollectionListData()
    {
        var sets = MasterData.instance.getSetEffectData();
        var byTime = m_collectionSort.Is("Time");
        list_TargetCollection = byTime ? SetRecords.Sort_CollectionListOrderByTime(sets, Records, m_collectionSort.IsDescending) : ByGrade(sets);
        var first = byTime ? Records.Values.Count(static set => set.IsComplete) : Records.Count;
        m_collectionCountLabel.SetLiteral($"{first}/{sets.Count}");
        tb_Collection.SetCellCount(sets.Count);
        tb_Collection.m_scrollView.ResetPosition();
    }

    public void Clicked_AllCollection() => PopupManager.instance.Open<PopupAllCollection>().Init(Set_CollectionListData);

    public void UpdateCellForCollection(int index, SceneObject row)
    {
        var set = list_TargetCollection[index];
        row.Get<CollectionItem>()!.Set_CollcectionInfo(index, set, Records.GetValueOrDefault(set.setid));
    }

    protected override void OnCreated() => m_collectionSort.Changed += Set_CollectionListData;

    /// <summary>Sets of which the player has somebody come first.</summary>
    List<SetEffectData> ByGrade(List<SetEffectData> sets)
    {
        var sorted = sets.OrderByDescending(set => Records.ContainsKey(set.setid));
        return m_collectionSort.IsDescending
            ? [.. sorted.ThenByDescending(static set => set.tier).ThenByDescending(static set => set.setorder)]
            : [.. sorted.ThenBy(static set => set.tier).ThenBy(static set => set.setorder)];
    }
}
