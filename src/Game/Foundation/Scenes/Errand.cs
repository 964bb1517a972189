namespace Zuno.Game;

/// <summary>What the player goes to another scene for: <see cref="SceneManager.ChangeScene"/> takes it along, and the scene does it as soon as it can.
/// The next change ends it, so nothing is left of it when the scene can't open. Each one stands beside the screen that does it.</summary>
public abstract record Errand
{
    /// <summary>Uses it up; null when the player has come for something else.</summary>
    public static T? Take<T>() where T : Errand => SceneManager.instance.TakeErrand<T>();
}
