namespace Zuno.Engine;

/// <summary>What the game tells its effects: texts, the friend who plays, and where the board is.</summary>
public sealed class EffectSurroundings
{
    /// <summary>Turns a key of the string table into its text; any other text stays as it is.</summary>
    public Func<string, string> Translate { get; set; } = static text => text;

    /// <summary>The font for a text in the player's language.</summary>
    public Func<string, Font> FontFor { get; set; } = static _ => World.Current.Services.Fonts.Find("EN");

    /// <summary>The friend who plays the stage, in the clothes of today; null shows nobody.</summary>
    public Func<FigureOutfit?> PlayingFriend { get; set; } = static () => null;

    /// <summary>The inside of the board's frame on the screen; some layers show only there.</summary>
    public Rect? Frame { get; set; }

    /// <summary>The sorting order of layers that lie under the blocks.</summary>
    public int FloorOrder { get; set; }
}
