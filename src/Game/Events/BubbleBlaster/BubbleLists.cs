using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

public enum FizzoGunTap { TAP_RANK, TAP_TIP }

/// <summary>The league of the bubble blaster and, behind another tab, its tips.</summary>
public sealed class BubbleLists : Component
{
    const string TipKeys = "ZG_TIP_";

    static readonly Color chosen = Color.Parse("#FCDB3D"), other = Color.Parse("#96B5D6");

    public SceneObject obj_TapRankOn, obj_TapTipOn, obj_NoRank;
    public ZNLabel txt_TapRank, txt_TapTip;
    public UITableView tb_Rank, tb_Tip;

    List<(FizzoGunRanking Player, DBFizzoGunRankRewardData Prize)> rows = [];
    List<string> owned = [];
    int ownRank;

    public void Show(ToC_qygunscene scene)
    {
        var data = MasterData.instance;
        var prizes = data.GetFizzoGunRankRewardData(data.Settings.FindEventText(scene.eventCode, "ZG_RANK_REWARD") ?? "");
        // A place behind the last prize has no row.
        rows = [.. from player in scene.ranking ?? [] let prize = prizes.Find(prize => player.rank <= prize.rank) where prize != null select (player, prize)];
        (owned, ownRank) = (scene.charCodes ?? [], scene.rank);
        Clicked_TapRank();
        tb_Tip.SetCellCount(TipRow.Count(TipKeys));
    }

    public void Clicked_TapRank()
    {
        Choose(FizzoGunTap.TAP_RANK);
        tb_Rank.SetCellCount(rows.Count);
        tb_Rank.SetFocusCellItemIndex(Math.Max(0, rows.FindIndex(row => RankName.IsPlayer(row.Player))));
    }

    public void Clicked_TapTip()
    {
        Choose(FizzoGunTap.TAP_TIP);
        tb_Tip.m_scrollView.ResetPosition();
    }

    public void ShowRank(int index, SceneObject cell)
    {
        var (player, prize) = rows[index];
        cell.Get<FizzoGunRankItem>()!.Init(player, prize, owned.Contains(player.charCode));
    }

    public void ShowTip(int index, SceneObject cell) => cell.Get<TipRow>()!.SetTip(TipKeys, index);

    void Choose(FizzoGunTap tap)
    {
        var isRanking = tap == FizzoGunTap.TAP_RANK;
        tb_Rank.Object.Active = obj_TapRankOn.Active = isRanking;
        tb_Tip.Object.Active = obj_TapTipOn.Active = !isRanking;
        obj_NoRank.Active = isRanking && ownRank == 0;
        (txt_TapRank.Fill, txt_TapTip.Fill) = isRanking ? (chosen, other) : (other, chosen);
    }
}
