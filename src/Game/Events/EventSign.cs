using Zuno.Engine;

namespace Zuno.Game;

/// <summary>What the button of an event shows in the lobby.</summary>
/// <param name="Button">Its object in the column.</param>
public sealed record EventSign(string Button)
{
    public required Func<Caption> Text { get; init; }

    /// <summary>Takes the place of the text after the end. Without one, the button goes then.</summary>
    public string? EndText { get; init; }

    /// <summary>How many seconds the button stays after the end, for prizes to be taken. Without a limit it stays as long as the lobby hears of the event.</summary>
    public Func<long>? Afterwards { get; init; }

    /// <summary>The player has done all there is, so that nothing calls any more.</summary>
    public Func<bool> IsComplete { get; init; } = static () => false;

    /// <summary>Marks the button while something waits.</summary>
    public Func<bool> HasNews { get; init; } = static () => false;

    /// <summary>The part of the button that goes once the player has pressed it.</summary>
    public string? SeenPart { get; init; }

    /// <summary>The event's own picture, where its skins have one.</summary>
    public Func<(BundlePath Atlas, string Sprite)>? Icon { get; init; }

    /// <summary>What else is special about the button.</summary>
    public Action<SceneObject>? Finish { get; init; }
}
