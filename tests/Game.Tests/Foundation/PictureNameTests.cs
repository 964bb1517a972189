using Zuno.Puzzle;

namespace Zuno.Game.Tests;

/// <summary>Pictures whose names the game puts together from codes must be there.</summary>
public class PictureNameTests
{
    [Fact]
    public void GoalsPiecesAndItemsHaveTheirPictures()
    {
        using var game = new OpenGame();
        var goals = Enum.GetValues<EN_CND>().Select(MissionUI.getGoalSpriteName);
        var pieces = Enum.GetValues<EN_CNST>().Select(BlockUI.getBlockSpriteName);
        var items = Enum.GetNames<ITEMCODE>().Select(ItemButton.IconOf);
        var asked = goals.Concat(pieces).Concat(items).Where(static name => !string.IsNullOrEmpty(name)).Distinct().ToList();
        Assert.NotEmpty(asked);
        Assert.Equal([], asked.Where(name => game.World.Resources.FindSprite("ingame", name!) == null));
    }
}
