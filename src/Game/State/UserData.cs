using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Who the player is and what the player owns, as the last replies told it.</summary>
public sealed class UserData
{
    const int LongestUnlimitedHearts = 86_400;

    public int userID = -1;
    /// <summary>The id of the social account of this login.</summary>
    public string userSnsID = "";
    /// <summary>The key of the account; a guest has no other.</summary>
    public string mid = "";
    public string accessToken = "";
    /// <summary>The id that players may tell one another.</summary>
    public string gameId = "";

    /// <summary>Unix time at which the last reply that told possessions arrived; heart times count from it.</summary>
    public long packetUpdTime;
    public int userHeart;
    /// <summary>Seconds to the next heart; the top bar counts them down.</summary>
    public int userHeartCoolTime;
    public int userinfHeartTime;

    public int userChargedRuby, userFreeRuby;
    public int userChargedCoin, userFreeCoin;
    public int userChargedAmethyst, userFreeAmethyst;
    public int userGachaTicket, userCoinGachaTicket;
    public int userStarPoint;
    public int userDeco;
    /// <summary>Medals of the snake mini-game.</summary>
    public int userMedal, userTotalMedal;

    public string userCharCode = "C_QJ05_020";
    public int userMaxEpisode = -1, userCurEpisode = -1;
    /// <summary>The episode shown on the lobby map.</summary>
    public int focusEpisode = -1;
    /// <summary>The highest open stage, counted over all episodes.</summary>
    public int userMaxStage = -1;

    public CharacterData playChaData = new();
    public List<CharacterData>? slotCharDataListForStartPacket;

    int curStage;

    /// <summary>Raised when a reply changed what the top bar shows. True when unlimited hearts began with it.</summary>
    public event Action<bool>? Changed;

    /// <summary>Raised after every reply with possessions, for the badges of the lobby.</summary>
    public event Action<ToC_UBase>? Applied;

    public int userRuby => userFreeRuby + userChargedRuby;

    public int userCoin => userFreeCoin + userChargedCoin;

    public int userAmethyst => userFreeAmethyst + userChargedAmethyst;

    /// <summary>Never beyond the highest open stage.</summary>
    public int userCurStage { get => curStage; set => curStage = Math.Min(value, userMaxStage); }

    /// <summary>Whether unlimited hearts may still be added without passing a whole day.</summary>
    public bool checkAddUserInfHeartTime(string? itemCode)
    {
        var added = GOHelper.Get_HeartFreeTimeSec(itemCode);
        return added > 0 && packetUpdTime + userinfHeartTime + added - World.Current.Time.UnixNow <= LongestUnlimitedHearts;
    }

    /// <summary>The name of a preference that is this player's own: another one on the same device begins without it, and whoever comes back finds it again.</summary>
    public string KeyOf(string preference) => $"{preference}_{userID}";

    internal void Clear()
    {
        userChargedCoin = userFreeCoin = userChargedRuby = userFreeRuby = userChargedAmethyst = userFreeAmethyst = 0;
        userStarPoint = userHeart = userHeartCoolTime = userinfHeartTime = 0;
        userGachaTicket = userCoinGachaTicket = userDeco = 0;
        userMaxStage = -1;
        userCurStage = -1;
        userMaxEpisode = userCurEpisode = focusEpisode = -1;
    }

    internal void RaiseChanged(bool unlimitedHeartsBegan) => Changed?.Invoke(unlimitedHeartsBegan);

    internal void RaiseApplied(ToC_UBase reply) => Applied?.Invoke(reply);
}
