using System.Runtime.CompilerServices;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The player's account, and what screens hand to one another. What belongs to a play, a run of stages or an event lies in a class of its own
/// and ends with it: <see cref="PlayState"/>, <see cref="RunState"/>, those in the folders of the events.</summary>
public static class GlobalDataManager
{
    public static UserData UserData => World.Current.State<UserData>();

    public static QuestEventData QuestEventData => World.Current.State<QuestEventData>();

    // Account and navigation
    /// <summary>0 until the first character is chosen.</summary>
    public static ref int prologFlag => ref Value(0);
    /// <summary>The tutorial to play next; empty for none.</summary>
    public static ref string tutorialPlayKey => ref Value("");
    public static ref string curSetId => ref Value("");
    /// <summary>The scene that is being loaded.</summary>
    public static ref string loadSceneName => ref Value("");

    // The stage that is entered
    public static ref string episodeFilename => ref Value("Episode_JUN");
    /// <summary>The stage's number inside the episode file.</summary>
    public static ref int mapIndex => ref Value(4);
    public static ref int maxStageCount => ref Value(0);
    public static ref int maxEpisodeCount => ref Value(0);
    public static ref int mapType => ref Value(-1);

    // Told by its start
    /// <summary>The mystery box event runs: its key boxes may appear.</summary>
    public static ref bool keyBlockGen => ref Value(false);
    public static ref int keyBoxGrade => ref Value(0);
    /// <summary>Buffs for players who came back after a long time: seconds that were left at the start. They last for several plays, and only some starts tell of them.</summary>
    public static ref long cbuTurnBuffTime => ref Value(0L);
    public static ref long cbuContinueBuffTime => ref Value(0L);
    public static ref long cbuStartTime => ref Value(0L);

    // Rooms
    public static ref int roomEditId => ref Value(0);
    public static ref List<RoomData>? roomList => ref Value<List<RoomData>?>(null);

    /// <summary>Takes over what a reply tells about the player's possessions.</summary>
    public static void processBaseData(ToC_UBase reply) => CommonUserFields.Apply(reply);

    /// <summary>Another player has logged in: nothing of the last one is left. What belongs to the device stays, and so does the kind of the login.</summary>
    internal static void ForgetPlayer()
    {
        PlayState.End();
        GameEvents.Current.Forget(ended: false);
        var world = World.Current;
        world.DropState<UserData>();
        world.DropState<QuestEventData>();
        LobbyRecord.Forget();
        AfterPlay.Take();
        ItemStock.Forget();
        world.DropState<Slots>();
        world.DropState<SeenProgress>();
        world.DropState<RankedChallengeState>();
        TutorialManager.Forget();
        Notificator.Renew();
        var login = UIManager.instance.loginType;
        UIManager.Renew().loginType = login;
        Purchaser.peekInstance?.ResetInitialize();
    }

    /// <summary>Forgets possessions and progress, which the next lobby tells anew. The player stays the same, and so does what waits to be shown.</summary>
    public static void ClearUserData()
    {
        UserData.Clear();
        ItemStock.Forget();
        AfterPlay.Take();
        UIManager.instance.list_SellCoolTime.Clear();
        Purchaser.peekInstance?.ResetInitialize();
    }

    public static void ClearQuestEventData() => QuestEventData.Clear();

    /// <summary>The value of this name in the running world; it begins with the given one.</summary>
    static ref T Value<T>(T first, [CallerMemberName] string name = "")
    {
        var slots = World.Current.State<Slots>();
        if (!slots.TryGetValue(name, out var slot))
            slots[name] = slot = new Slot<T>(first);
        return ref ((Slot<T>)slot).Value;
    }

    sealed class Slots : Dictionary<string, object>;

    sealed class Slot<T>(T first)
    {
        public T Value = first;
    }
}
