using System.Text;
using System.Text.Json;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Messages to all players, and rewards that quests and events have brought. They wait in a queue and show one after the other.
/// The server tells each of them once. So those that wait are kept on the device as well, for the case that the game ends before they show.</summary>
public static class MassMessages
{
    /// <summary>The type of messages whose text is in the string table.</summary>
    internal const string TextKey = "STR_KEY";

    const string NormalQuest = "Q_NORMAL_RWD_TITLE";

    static List<MassMessage> Queue => UIManager.instance.list_MassMessage;

    static Preferences Preferences => World.Current.Services.Preferences;

    static string KeptKey => GlobalDataManager.UserData.KeyOf("UnreadMessages");

    /// <summary>Begins with what the player hasn't seen yet, then the server's own messages.</summary>
    public static void Init(List<MassMessage>? received)
    {
        UIManager.instance.list_MassMessage = [.. Kept(), .. received ?? []];
        Keep();
    }

    /// <summary>Points of the pass that came with quests show together with them.</summary>
    public static void AddMassMessageQuest(QuestReward? quest)
    {
        if (quest?.specialRewards is { Count: > 0 } special)
            Add("Q_SPECIAL_RWD_TITLE", special);
        if (quest?.normalRewards is { Count: > 0 } normal)
            Add(NormalQuest, [.. normal, .. OnceOnly.Take(ref UIManager.instance.znPassMissionRewardList, [])]);
    }

    public static void AddMassMessageAzit(EventReward? reward) => Add("AZ_RANK_RWD_TITLE", One(reward));

    public static void AddMassMessageFizzoGun(FizzoGunEvent? gun) => Add("ZG_POP_RANKRWD_TITLE", gun?.rankReward, gun?.rank);

    public static void AddMassMessageMiniGame(EventReward? reward) => Add("MG_POP_RWD_TITLE", One(reward));

    public static void AddMassMessageCheerUp(CheerUpInfo? cheerUp)
    {
        if (cheerUp?.rankReward is { Count: > 0 } rewards)
            Add("CU_POP_LEAGUE_RWD_TITLE", rewards, StringHelper.Format(MasterData.instance.getString($"CU_LEAGUE_GRADE_NUM_{cheerUp.rankGroup:D2}") ?? "", cheerUp.rankOrder));
    }

    public static void AddMassMessageEpisodeReward(EpisodeReward? episode) => Add("EP_POP_NRCLEAR_TITLE", episode?.rewards, episode?.stage);

    /// <summary>Shows what waits, each message until the player has read it.</summary>
    /// <param name="until">What is left by then waits for the next visit.</param>
    public static IEnumerator<Wait> ShowMassMessage(Func<bool>? until = null)
    {
        yield return Wait.EndOfFrame;
        while (Queue.Count > 0 && until?.Invoke() != true)
        {
            var message = Queue[0];
            Queue.RemoveAt(0);
            var read = message.rewards is { Count: > 0 } ? ShowRewards(message) : ShowText(message);
            Keep();
            yield return read;
        }
    }

    static Wait ShowRewards(MassMessage message)
    {
        object?[] arguments = message.msgParam == null ? [] : [message.msgParam];
        Rewards.ShowBooked(message.msgType == TextKey ? new(message.msgKey, arguments) : Caption.Plain(message.msgInput, arguments), message.rewards!);
        return Rewards.Read;
    }

    static Wait ShowText(MassMessage message) => Wait.Over(read =>
    {
        if (message.msgType == TextKey)
            // Some name the next stage as well.
            Message.Tell(read, message.msgKey, message.msgParam, GlobalDataManager.UserData.userMaxStage + 1);
        else
            Message.TellText(message.msgInput, read);
    });

    static void Add(string key, List<EventReward>? rewards, object? argument = null)
    {
        // Another maker's server may send an empty list in place of none.
        if (rewards is not { Count: > 0 })
            return;
        Queue.Add(new MassMessage { msgType = TextKey, msgKey = key, msgParam = argument, rewards = [.. rewards] });
        Keep();
    }

    static void Keep()
    {
        if (Queue.Count > 0)
            Preferences.SetString(KeptKey, Encoding.UTF8.GetString(PacketJson.Write(Queue)));
        else
            Preferences.Delete(KeptKey);
    }

    static List<MassMessage> Kept()
    {
        try
        {
            return PacketJson.Read<List<MassMessage>>(Encoding.UTF8.GetBytes(Preferences.GetString(KeptKey, "[]")));
        }
        catch (JsonException)
        {
            // Kept by another version of the game. The rewards are booked, and the lobby must open.
            return [];
        }
    }

    static List<EventReward>? One(EventReward? reward) => reward == null ? null : [reward];
}
