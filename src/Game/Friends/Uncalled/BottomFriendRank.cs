using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A ranking of friends side by side, for the lower edge of the lobby. It begins with the player in its middle.</summary>
public sealed class BottomFriendRank : Component
{
    const float Distance = 206;

    public ScrollView sv_Ranks;
    public List<BottomRankItem> list_Item;
    public SceneObject obj_NoFriend, obj_Guest;

    List<RankData> players = [];
    int first;

    /// <summary>The row that the leftmost item stands for.</summary>
    int Leftmost => (int)MathF.Round(-sv_Ranks.Offset.X / Distance) - list_Item.Count / 2;

    /// <param name="ranking">With the player.</param>
    public void Show(List<RankData> ranking)
    {
        players = ranking;
        obj_Guest.Active = UIManager.instance.loginType == LOGINTYPE.GUEST;
        obj_NoFriend.Active = !obj_Guest.Active && ranking.Count < 2;
        sv_Ranks.Object.Active = !obj_Guest.Active && !obj_NoFriend.Active;
        var length = Distance * (ranking.Count - 1);
        sv_Ranks.Content = Rect.Around(new(length / 2, 0), sv_Ranks.Panel.ClipSize + new Vector2(length, 0));
        sv_Ranks.Offset = new(-Distance * ranking.FindIndex(static player => player.userId == GlobalDataManager.UserData.userID), 0);
        Fill();
    }

    protected override void OnFrame()
    {
        if (first != Leftmost)
            Fill();
    }

    /// <summary>The few items stand where the strip is seen.</summary>
    void Fill()
    {
        first = Leftmost;
        for (var i = 0; i < list_Item.Count; i++)
        {
            var item = list_Item[i];
            item.Object.Position = new(Distance * (first + i), 0);
            item.Object.Active = first + i >= 0 && first + i < players.Count;
            if (item.Object.Active)
                item.Set_Rank(players[first + i]);
        }
    }
}
