using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>How the people in rankings are called: strangers keep most of their name to themselves.</summary>
public static class RankName
{
    const int SeenLetters = 2, MostLetters = 8;

    public static bool IsPlayer(RankBase row) => row.userId == GlobalDataManager.UserData.userID;

    public static string Of(RankBase row)
    {
        var isKnown = IsPlayer(row) || UIManager.instance.isExistFriend(row.snsId);
        var seen = Math.Min(SeenLetters, Math.Max(1, row.userName.Length - 1));
        return StringHelper.limitStringCount(isKnown ? row.userName : StringHelper.convertUserName(row.userName, seen), MostLetters);
    }
}
