using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>A component of the stage's scene that shows something of the play. It implements those calls of the view that it wants to hear;
/// hidden objects hear them too.</summary>
public interface IStagePart : IStageView
{
    /// <summary>The stage is made, and nothing has been played yet.</summary>
    void SetUp(Stage stage) { }
}
