using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>The stages on a map as the player's progress shows them.</summary>
public sealed class StageIconTests : IDisposable
{
    readonly OpenGame game = new();
    readonly StageIcon icon;

    public StageIconTests()
    {
        GlobalDataManager.UserData.userMaxStage = 20;
        icon = game.World.Layouts.Load("item/StageIcon")!.Instantiate(null).Get<StageIcon>()!;
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(3, 1, "stage_clear")]
    [InlineData(17, 3, "stage_finale_clear")]
    [InlineData(18, 1, "stage_clear")]
    [InlineData(21, 0, "stage_on")]
    [InlineData(22, 0, "stage_off")]
    [InlineData(34, 0, "stage_finale_clear")]
    public void EachStageHasItsPlate(int stage, int star, string plate)
    {
        icon.Set_StageIcon(new StageData { stage = stage, star = star });
        Assert.Equal(plate, icon.img_BG.SpriteName);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(0, 2)]
    [InlineData(0, 3)]
    [InlineData(1, 2)]
    [InlineData(1, 3)]
    [InlineData(2, 3)]
    public void NewStarsLightUp(int before, int now)
    {
        icon.Set_StageIcon(new StageData { stage = 1, star = Math.Max(1, before) });
        icon.Set_Star(before);
        icon.Play_StageStar(before, now);
        game.Host.Advance(1);
        Assert.Equal(now, icon.list_Star.Count(static star => star is { Active: true, Alpha: 1 }));
    }
}
