using System.Globalization;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>How the people in rankings are called: strangers keep most of their name to themselves.</summary>
public static class RankName
{
    const int SeenLetters = 2, MostLetters = 8;

    public static bool IsPlayer(RankBase row) => row.userId == GlobalDataManager.UserData.userID;

    /// <summary>The same for a row of an event, in which players also stand under their social accounts.</summary>
    public static bool IsPlayer(EventRankBase row)
    {
        var user = GlobalDataManager.UserData;
        return row.userType == 0 && row.userId == user.userID || row.snsId != "" && row.snsId == user.userSnsID;
    }

    public static string Of(RankBase row) => Of(row.userName, IsPlayer(row), row.snsId);

    public static string Of(EventRankBase row) => Of(row.userName, IsPlayer(row), row.snsId);

    static string Of(string name, bool isPlayer, string snsId)
    {
        var isKnown = isPlayer || UIManager.instance.isExistFriend(snsId);
        var seen = Math.Clamp(new StringInfo(name).LengthInTextElements - 1, 0, SeenLetters);
        return StringHelper.limitStringCount(isKnown ? name : StringHelper.convertUserName(name, seen), MostLetters);
    }
}
