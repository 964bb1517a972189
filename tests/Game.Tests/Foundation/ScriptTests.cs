using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>Scripts reach what players reach.</summary>
public sealed class ScriptTests : IDisposable
{
    readonly OpenGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void APressFindsTheControlInItsObject()
    {
        OpenGame.Popups.Open<PopupSettingLang>().Init(static () => { }, static () => { }, isTitle: true);
        Play("press Japan BTN_Row", "press BTN_OK");
        Assert.Equal(Localizer.Locale.JP, Localizer.instance.getCurrentLocale());
    }

    [Fact]
    public void APressFindsTheControlInItsRow()
    {
        var list = game.World.Create("TB_Test").Add(new UITableView { Size = new(500, 600), Cells = "item/LanguageRow", cellItemHeight = 120 });
        var pressed = -1;
        list.onUpdateCellItemAtIndex += (row, cell) => cell.Get<LanguageRow>()!.Clicks.Add(() => pressed = row);
        list.SetCellCount(4);
        Play("press TB_Test 2 BTN_Row");
        Assert.Equal(2, pressed);
    }

    void Play(params string[] lines)
    {
        var player = ScriptedPlayer.Start(game.World, lines, static _ => { });
        game.Host.Until(() => player.Done);
        Assert.Null(player.Failure);
    }
}
