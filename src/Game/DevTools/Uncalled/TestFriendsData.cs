using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Invents the ranking of a stage, to try out long lists.</summary>
public sealed class TestFriendsData : Component
{
    const int Rows = 30, UserType = 2;

    public TestScroll list;

    protected override void OnStarted()
    {
        UIManager.instance.list_StageRankData.AddRange(Enumerable.Range(1, Rows).Select(static number => new RankData
        {
            rank = number, userId = number, score = number, userType = UserType, snsId = $"{number}", userName = $"{number}",
        }));
        list.Begin();
    }
}
