using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>Taps at one place faster than anybody can look, and notes what was bought or started beyond what the first tap meant.</summary>
sealed class TapWatch : IDisposable
{
    const int AnswerFrames = 30;

    static readonly string[] plays = ["Ingame", "Snake"];

    readonly InputService input;
    readonly Action<int> step;
    readonly HitArea? first;
    readonly List<string> costs = [];
    int[] owned = Belongings;
    PlayState play = PlayState.Now;
    Button? clicked;
    int taps, clickedAt, meantAt;
    bool isJudged = true;

    TapWatch(InputService input, HitArea? first, Action<int> step)
    {
        (this.input, this.first, this.step) = (input, first, step);
        input.BeforeClick += Note;
        NetworkManager.instance.onResponse += Compare;
        NetworkManager.instance.onRequestError += Forgive;
        SceneManager.instance.Leaving += Leave;
        PopupManager.instance.StackChanged += Look;
    }

    static UserData User => GlobalDataManager.UserData;

    static int[] Belongings =>
    [
        User.userCoin, User.userRuby, User.userAmethyst, User.userGachaTicket, User.userCoinGachaTicket, User.userStarPoint, User.userDeco, User.userMedal, User.userHeart,
        PlayState.Now.list_Item.Sum(static item => ItemStock.Of(item.itemCode)),
    ];

    /// <param name="step">Lets this many frames pass.</param>
    /// <param name="pace">Frames from one tap to the next.</param>
    public static IReadOnlyList<string> Tap(World world, Vector2 place, int times, Func<int> pace, Action<int> step)
    {
        using var row = new TapWatch(world.Input, world.Drawing.Hit(place), step);
        for (var i = 0; i < times; i++)
            row.Tap(place, pace());
        step(AnswerFrames);
        return row.costs;
    }

    public void Dispose()
    {
        input.BeforeClick -= Note;
        NetworkManager.peekInstance?.onResponse -= Compare;
        NetworkManager.peekInstance?.onRequestError -= Forgive;
        SceneManager.peekInstance?.Leaving -= Leave;
        PopupManager.peekInstance?.StackChanged -= Look;
    }

    void Tap(Vector2 place, int pace)
    {
        taps++;
        input.Press(place);
        step(2);
        input.Release(place);
        step(pace - 2);
    }

    void Note(Button button)
    {
        (clicked, clickedAt) = (button, taps);
        if (WalkLog.NameOf(button) == $"{nameof(PopupStore)}: BTN_Buy")
            Add("pays");
    }

    /// <summary>On a bad line the answer to the first tap may come with a later one.</summary>
    void Forgive(FailedRequest failed) => isJudged = false;

    void Compare(ToC_Base reply, object[] arguments)
    {
        var now = Belongings;
        // The items of a play that is over are no loss.
        if (play == PlayState.Now && owned.Zip(now).Any(static one => one.Second < one.First))
            Add($"spends ({reply.GetType().Name})");
        // What is bought in a stage is used at once, as it was meant.
        if (play == PlayState.Now)
            now[^1] = Math.Min(now[^1], owned[^1]);
        (owned, play) = (now, PlayState.Now);
    }

    /// <summary>Between its first stages the tour leads on by itself.</summary>
    void Leave(string from, string to)
    {
        if (plays.Contains(to) && !(from == "Ingame" && GuidedTour.IsOn))
            Add($"starts {to}");
    }

    void Look()
    {
        if (PopupManager.instance.openPopups is [.., { Name: nameof(PopupAd) }])
            Add("watches an ad");
    }

    /// <summary>What the first control stands for, it may bring once.</summary>
    void Add(string what)
    {
        if (clicked == first && meantAt == 0)
            meantAt = clickedAt;
        if (clicked != null && clickedAt != meantAt && isJudged)
            costs.Add($"tap {clickedAt} on {WalkLog.NameOf(clicked)} {what}");
    }
}
