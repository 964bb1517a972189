using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The ranking of the churros event. A player who has climbed since the last visit rises past the others to the new place.</summary>
public sealed class ChurrosLeague : Component
{
    const float RowHeight = 143, ClimbSeconds = 1;

    public SceneObject m_rankingTr;
    public SceneObject m_rankItem;
    public ProgressBar m_scrollBar;

    readonly List<ChurrosRewardRankItem> rows = [];

    ScrollView List => Object.GetBelow<ScrollView>()!;

    public void Show(FindingChurrosEvent churros, BundlePath skin)
    {
        List.Bar = m_scrollBar;
        foreach (var row in rows)
            row.Object.Destroy();
        rows.Clear();
        var data = MasterData.instance;
        var prizes = data.GetChurrosRankRewardData(data.Settings.FindEventText(churros.eventCode, "FC_RANK_REWARD") ?? "") ?? [];
        foreach (var player in churros.ranking ?? [])
        {
            var row = m_rankItem.Instantiate(m_rankingTr).Get<ChurrosRewardRankItem>()!;
            row.Object.Active = true;
            // The last prize is for all places below it.
            row.Init(player, prizes.GetValueOrDefault(Math.Min(rows.Count + 1, prizes.Count)), skin);
            rows.Add(row);
        }
        if (Climbs(churros))
        {
            var own = rows[churros.rank - 1];
            rows.RemoveAt(churros.rank - 1);
            rows.Insert(churros.oldRank - 1, own);
        }
        for (var i = 0; i < rows.Count; i++)
            rows[i].Object.Position = new(0, -RowHeight * i);
        ScrollTo(Climbs(churros) ? churros.oldRank : churros.rank);
    }

    /// <summary>The player's row rises, those that it passes move down.</summary>
    public IEnumerator<Wait> Climb(FindingChurrosEvent churros)
    {
        if (!Climbs(churros))
            yield break;
        var own = rows[churros.oldRank - 1];
        own.Object.SetSiblingIndex(int.MaxValue);
        for (var i = churros.rank - 1; i < churros.oldRank - 1; i++)
            rows[i].Object.MoveTo(new(0, -RowHeight * (i + 1)), ClimbSeconds);
        var climb = own.Object.MoveTo(new(0, -RowHeight * (churros.rank - 1)), ClimbSeconds);
        while (climb.Running)
        {
            own.ShowRank((int)(-own.Object.Position.Y / RowHeight) + 1);
            ScrollTo((int)(-own.Object.Position.Y / RowHeight) + 1);
            yield return Wait.NextFrame;
        }
        own.ShowRank(churros.rank);
    }

    /// <summary>An old place beyond the list is none.</summary>
    bool Climbs(FindingChurrosEvent churros) => churros.rank >= 1 && churros.rank < churros.oldRank && churros.oldRank <= rows.Count;

    void ScrollTo(int rank) => List.ScrollTo(new Vector2(0, RowHeight * (rank - 2)));
}
