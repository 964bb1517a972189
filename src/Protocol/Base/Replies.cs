using System.Text.Json.Serialization;

namespace Zuno.Protocol;

/// <summary>Every reply.</summary>
public class ToC_Base;

/// <summary>Why a request was refused; <c>errMsg</c> is a text key.</summary>
public class ToC_Error : ToC_Base
{
    public int errCode;
    public string errMsg = "", errMsgEx = "";
}

/// <summary>Every reply that also tells what the player owns now. A number that wasn't sent stays <see cref="emptyValue"/>.</summary>
public class ToC_UBase : ToC_Base
{
    public const int emptyValue = int.MinValue;

    public int chargedRuby = emptyValue, freeRuby = emptyValue;
    public int chargedCoin = emptyValue, freeCoin = emptyValue;
    public int starPoint = emptyValue;
    /// <summary>Hearts, seconds to the next one, and seconds of unlimited hearts left.</summary>
    public int heart = emptyValue, heartChgTime = emptyValue, infHeartTime = emptyValue;
    public int gachaTicket = emptyValue, coinGachaTicket = emptyValue;
    /// <summary>Mails added by this request, not their total.</summary>
    public int newGiftFlag = emptyValue;
    public int stampQuestFlag = emptyValue;
    /// <summary>1 when unlimited hearts started with this reply.</summary>
    public int instantInfHeart = emptyValue;
    public int isQuestComplete = emptyValue;
    /// <summary>The highest stage reached is cleared; only the stage list tells it.</summary>
    public bool isClearMaxStage;
    public int deco = emptyValue;
    public int chargedAmethyst = emptyValue, freeAmethyst = emptyValue;
    /// <summary>Above 0 when decoration tickets were given for decorations owned already.</summary>
    public int newGiftDecoTicket = emptyValue;
    public ZnPassMissionReward? znpassMissionCompletion;
    /// <summary>Items, boosters and potions that came or went with this request.</summary>
    public List<ItemInfo>? changedItems;
    /// <summary>Filled by the client: when the reply arrived.</summary>
    [JsonIgnore] public long packetTime;
    /// <summary>Filled by the client: all numbers of items, boosters and potions in the reply, wherever they stand.</summary>
    [JsonIgnore] public List<ItemInfo> toldItems = [];
}

/// <summary>A reply with a gift of an event that may be a friend. He stands in it twice, so that clients and servers that know only one of the places find him.</summary>
public abstract class ToC_Gift : ToC_UBase, IJsonOnSerializing, IJsonOnDeserialized
{
    public EventReward? reward;
    public CharacterData? myBuddy;

    void IJsonOnSerializing.OnSerializing() => myBuddy ??= reward?.friend;

    void IJsonOnDeserialized.OnDeserialized()
    {
        if (reward is { rewardType: "CHAR" })
            reward.friend ??= myBuddy;
    }
}
