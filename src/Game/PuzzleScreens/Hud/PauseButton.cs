using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Opens the pause screen. It stands beside the items, or above the board where there are none.</summary>
public sealed class PauseButton : Component, IStagePart
{
    static readonly Vector2 besideItems = new(252, -505), aboveBoard = new(-254, 465);

    public Button button;

    Stage stage = null!;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        Object.Position = stage.start.IsTimed ? aboveBoard : besideItems;
        button.Object.Active = !GuidedTour.IsOn;
    }

    /// <summary>The end of a stage can't be paused.</summary>
    public void StateChanged(GameState state) => button.IsEnabled = state < GameState.GS_LVLUP;

    public void onPauseBtn()
    {
        if (stage.gameState < GameState.GS_LVLUP)
            GameManager.instance!.setPause(!stage.pausing.IsPaused);
    }
}
