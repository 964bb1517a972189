namespace Zuno.Game;

/// <summary>A text of the string table with its arguments.</summary>
public readonly record struct Caption(string Key, params object?[] Arguments)
{
    /// <summary>The key is the text itself.</summary>
    public bool IsPlain { get; init; }

    public static Caption Plain(string text) => new(text) { IsPlain = true };

    public void Show(ZNLabel label)
    {
        if (IsPlain)
            label.SetLiteral(Key);
        else
            label.SetKey(Key, Arguments);
    }
}
