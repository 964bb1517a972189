using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>Every popup with a method Ask opens in every language with what the real server answers to a player who has everything.</summary>
public class AskTests
{
    static readonly string[] alwaysOn = ["EV_ZNPASS"];

    public static TheoryData<string> Popups => [.. LayoutTrial.Asking];

    [Theory]
    [MemberData(nameof(Popups))]
    public void ItOpensWithTheRealAnswer(string popup)
    {
        using var game = new PlayedGame();
        game.Server.Enrich(GlobalDataManager.UserData.userID);
        foreach (var row in GameEvents.Current.All.Where(static row => !alwaysOn.Contains(row.Key)))
            game.Server.OpenEvent(row.Key);
        var problems = new List<string>();
        Log.Received += (level, text, _) =>
        {
            if (level != LogLevel.Info)
                problems.Add(text);
        };
        foreach (var language in Enum.GetValues<Localizer.Locale>().Where(static language => language != Localizer.Locale.localMax))
        {
            Localizer.instance.setLocale(language);
            game.EnterLobby();
            game.Host.World.Routines.Start(game.Host.World.State<LayoutTrial>().Open(popup));
            game.Host.Until(() => game.Host.Shows(popup));
            game.Host.Step(60);
            problems.AddRange(game.Host.Find(popup).GetAllBelow<Label>().Where(static label => label.Object.ActiveInHierarchy).SelectMany(LayoutTests.ProblemsOf).Select(problem => $"{language}: {problem}"));
        }
        Assert.Empty(problems);
    }
}
