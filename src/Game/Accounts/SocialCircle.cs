using System.Runtime.InteropServices;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The player's friends at an outside service: those who play, with the player first, and those who could be invited.</summary>
static class SocialCircle
{
    /// <summary>More are left out, as chance will have it.</summary>
    const int Most = 300;

    static UIManager Lobby => UIManager.instance;

    /// <summary>Asks the service for them and the game server who plays. Without an answer the server keeps those that it knows.</summary>
    /// <param name="done">Runs in any case.</param>
    public static void Load(SocialKind kind, SocialAccount account, Action done)
    {
        var me = new SNSFriendInfo { userType = (int)kind.Login, snsId = account.Id, name = SocialNames.ChangeAsterisk(account.Name), url = account.PictureUrl };
        Lobby.list_SNSFriendInfo = [me];
        Lobby.list_SNSNoGameFriendInfo = [];
        if (kind.KnowsFriends)
            kind.Service.FindFriends(account, friends => Sort(me, friends, done), failed: done);
        else
            done();
    }

    static void Sort(SNSFriendInfo me, List<SNSFriendInfo> friends, Action done)
    {
        if (friends.Count > Most)
            World.Current.LooksRandom.Shuffle(CollectionsMarshal.AsSpan(friends));
        List<SNSFriendInfo> all = [me, .. friends.Take(Most)];
        RequestFriendList(all, playing =>
        {
            Lobby.list_SNSFriendInfo = all.FindAll(friend => friend == me || playing.Contains(friend.snsId));
            Lobby.list_SNSNoGameFriendInfo = all.FindAll(friend => friend != me && !playing.Contains(friend.snsId));
            done();
        }, failed: done);
    }

    /// <param name="playing">Gets the accounts of those who play.</param>
    static void RequestFriendList(List<SNSFriendInfo> friends, Action<HashSet<string>> playing, Action failed)
    {
        var request = new ToS_friendlist { friends = [.. friends.Select(static friend => new SNSFriendData { userType = friend.userType, snsId = friend.snsId })] };
        NetworkManager.instance.sendPacket<ToC_friendlist>(request, reply => playing([.. (reply.friends ?? []).Select(static friend => friend.snsId)]), failed);
    }
}
