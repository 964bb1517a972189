namespace Zuno.Game;

/// <summary>What counts once, such as what runs when a popup has closed. Reading it uses it up.</summary>
static class OnceOnly
{
    /// <param name="none">What stands there when there is no note.</param>
    public static T Take<T>(ref T note, T none = default!)
    {
        var was = note;
        note = none;
        return was;
    }
}
