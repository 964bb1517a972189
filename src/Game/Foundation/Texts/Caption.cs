namespace Zuno.Game;

/// <summary>A text of the string table with its arguments.</summary>
public readonly record struct Caption(string Key, params object?[] Arguments)
{
    /// <summary>The key is the text itself.</summary>
    public bool IsPlain { get; init; }

    public static implicit operator Caption(string key) => new(key);

    public static Caption Plain(string text, params object?[] arguments) => new(text, arguments) { IsPlain = true };

    public void Show(ZNLabel label)
    {
        if (IsPlain)
            label.SetLiteral(Arguments.Length == 0 ? Key : StringHelper.Format(Key, Arguments));
        else
            label.SetKey(Key, Arguments);
    }
}
