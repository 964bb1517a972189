using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A strip with a place for each friend at a stage.</summary>
public sealed class StageFriendRank : Component
{
    public List<SceneObject> list_StageFriendRank;

    public void Set_StageFriendRank(List<StageFriendData> friendsRank)
    {
        for (var i = 0; i < list_StageFriendRank.Count; i++)
            list_StageFriendRank[i].Active = i < friendsRank.Count;
    }
}
