using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Calls the player back while the game waits behind other windows: when the hearts are full, when a set of characters has its gift,
/// and when the friends have been alone for days.</summary>
public sealed class Notificator : Singleton<Notificator>
{
    const int DaySeconds = 86_400;

    static readonly int[] lonelyDays = [3, 7];

    readonly List<(long Due, string Title, string Text)> planned = [];

    /// <summary>The next gift of a set, as the lobby told it, and when that was.</summary>
    string charSetId = "";
    int charSetCompTime;
    long updTime;

    static long Now => World.Current.Time.UnixNow;

    public void TakeNextGift(ToC_lounge lobby) => (charSetId, charSetCompTime, updTime) = (lobby.setId, lobby.setRmnTime, Now);

    protected override void OnCreated()
    {
        base.OnCreated();
        World.Input.FocusChanged += Plan;
    }

    protected override void OnDestroyed()
    {
        World.Input.FocusChanged -= Plan;
        base.OnDestroyed();
    }

    protected override void OnFrame()
    {
        if (planned.Count == 0 || planned[0].Due > Now)
            return;
        World.Services.Notify?.Invoke(planned[0].Title, planned[0].Text);
        planned.RemoveAt(0);
    }

    /// <summary>Begins when the player turns to another window, and ends with the way back.</summary>
    void Plan(bool focused)
    {
        planned.Clear();
        if (focused || GlobalDataManager.UserData.packetUpdTime == 0)
            return;
        if (PushChoice.Wants(PushChoice.Hearts) && HeartRefill.SecondsToNext > 0)
            Add(HeartRefill.SecondsToFull, "SCE_NTSETUP_STR_21");
        if (PushChoice.Wants(PushChoice.Collection) && charSetId != "" && updTime + charSetCompTime > Now)
            Add(updTime + charSetCompTime - Now, "SCE_NTSETUP_STR_01", NamesOfGift());
        if (PushChoice.Wants(PushChoice.Events))
        {
            foreach (var days in lonelyDays)
                Add(days * DaySeconds, "SCE_NTSETUP_STR_31");
        }
        planned.Sort(static (one, other) => one.Due.CompareTo(other.Due));
    }

    void Add(long seconds, string key, (string Title, string Text) names = default) =>
        planned.Add((Now + seconds, Text(key + "_TITLE", names.Title), Text(key + "_DESC", names.Text)));

    (string Set, string Gift) NamesOfGift() => MasterData.instance.setEffectData.GetValueOrDefault(charSetId) is { } set
        ? (MasterData.instance.getString(set.stringkey) ?? "", GOHelper.GetRewardText(SetRecords.GiftOf(set)))
        : ("", "");

    static string Text(string key, string? name) => StringHelper.Format(MasterData.instance.getString(key) ?? "", name);
}
