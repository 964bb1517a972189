using Zuno.Engine;

namespace Zuno.Game;

/// <summary>What the hideout gives: for the top floor of each day, and for places in the league.</summary>
public sealed class PopupAzitReward : Popup
{
    public List<DayComplete> list_DayComplete;
    public GridLayout table;

    public void Init(string eventCode)
    {
        var data = MasterData.instance;
        var days = data.GetAzitDayRewardData(data.Settings.EventText(eventCode, "AZ_DAY_REWARD"));
        if (days.Count == list_DayComplete.Count)
        {
            foreach (var (place, day) in list_DayComplete.Zip(days))
                place.Show(new() { rewardType = day.rewardtype, rewardCode = day.rewardcode, rewardCount = day.rewardcount });
        }
        GOHelper.destroyChildren(table.Object);
        var ranks = data.GetAzitRankRewardData(data.Settings.EventText(eventCode, "AZ_RANK_REWARD"));
        List<TeamBattleRewardItem> places = [.. Add("item/TeamBattleTop3Item")];
        while (places.Count < ranks.Count)
            places.AddRange(Add("item/TeamBattleRewardItem"));
        foreach (var (place, rank) in places.Zip(ranks))
            place.SetReward(rank);
        table.Reposition();
    }

    List<TeamBattleRewardItem> Add(string layout) => Put(World.Layouts.Load(layout)!, table.Object).GetAllBelow<TeamBattleRewardItem>();
}
