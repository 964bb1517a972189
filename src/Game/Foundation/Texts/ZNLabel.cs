using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A label whose text is a key of the string table, shown in the player's language.</summary>
public class ZNLabel : Label, ILocalized
{
    object?[]? args;
    bool isFormatKey;
    bool forcedFont;
    float originalFontSize;

    /// <summary>False shows the text itself instead of looking it up.</summary>
    [LayoutName("table")]
    public bool usingStrTable { get; set; } = true;

    public bool bold { get; set; }

    public bool italic { get; set; }

    /// <summary>A text that is no key has marks for colors. Elsewhere its brackets are letters, as in somebody's name.</summary>
    public bool HasMarks { get; set; }

    /// <summary>The size as it was designed; some languages are shown a little smaller.</summary>
    public override float FontSize
    {
        get => originalFontSize == 0 ? base.FontSize : originalFontSize;
        set => base.FontSize = originalFontSize = value;
    }

    /// <summary>A whole sentence takes the lighter weight of its font.</summary>
    public bool Sentence { get; set; }

    /// <summary>Above 0, a longer text is cut to this many characters and "..".</summary>
    public int maxTextLength { get; set; }

    /// <summary>The key, or the text itself, that was set last.</summary>
    public string labelKey { get; private set; } = "";

    /// <summary>Takes a key; gives the text that shows.</summary>
    public string text
    {
        get => Printed;
        set
        {
            labelKey = value ?? "";
            if (World.Exists && !Gone && Object.World != null)
                onChangeLocale(Localizer.instance.getCurrentLocale());
        }
    }

    public void Format(string key, params object?[] arguments) => Set(key, arguments, areKeys: false);

    /// <summary>The same with arguments that are keys too.</summary>
    public void FormatKey(string key, params object?[] arguments) => Set(key, arguments, areKeys: true);

    /// <summary>The same on a label that may have shown a text that is no key.</summary>
    public void SetKey(string key, params object?[] arguments)
    {
        usingStrTable = true;
        Format(key, arguments);
    }

    /// <summary>Shows a text that is no key.</summary>
    public void SetLiteral(string literal)
    {
        usingStrTable = false;
        text = literal;
    }

    public void onChangeLocale(Localizer.Locale locale)
    {
        var shown = usingStrTable ? LookUp() : labelKey;
        if (maxTextLength > 0)
            shown = StringHelper.limitStringCount(shown, maxTextLength);
        shown = StringHelper.makeRichString(shown, bold, italic);
        if (!forcedFont)
            makeChange(locale, shown);
        applyText(shown);
    }

    /// <summary>Keeps the font that this text needs. Texts that are typed out letter by letter call it with the whole first.</summary>
    /// <param name="locale">That of the text; the present one when left out.</param>
    public void forceFont(string targetText, Localizer.Locale? locale = null)
    {
        makeChange(locale ?? Localizer.instance.getCurrentLocale(), targetText);
        forcedFont = true;
    }

    public void applyText(string newStr)
    {
        if (Object.GetAbove<InputField>() is { } input && input.Label == this)
        {
            input.Hint = newStr;
            return;
        }
        ReadsMarks = usingStrTable || HasMarks || bold || italic;
        Printed = newStr;
    }

    protected override void OnCreated()
    {
        Localizer.instance.registerElement(this);
        onChangeLocale(Localizer.instance.getCurrentLocale());
    }

    protected override void OnDestroyed() => Localizer.peekInstance?.unregisterElement(this);

    /// <summary>Takes the font that a text needs, in its size for that language.</summary>
    void makeChange(Localizer.Locale locale, string newStr)
    {
        if (StringHelper.isSpecialAlpha(newStr))
            locale = Localizer.Locale.EN;
        Font = World.Services.Fonts.Find(locale.ToString(), Sentence);
        applyLocaleFontRatio(locale);
    }

    void applyLocaleFontRatio(Localizer.Locale locale)
    {
        var (ratio, least) = locale switch
        {
            Localizer.Locale.KR => (0.9f, 20f),
            Localizer.Locale.JP => (0.9f, 17f),
            _ => (1f, 20f),
        };
        base.FontSize = MathF.Max(least, MathF.Floor(ratio * 2 * FontSize) / 2);
    }

    void Set(string key, object?[] arguments, bool areKeys)
    {
        args = arguments;
        isFormatKey = areKeys;
        text = key;
    }

    string LookUp()
    {
        if (labelKey == "")
            return "";
        if (MasterData.instance.getString(labelKey) is not { } found)
            return $"no string in table({labelKey})";
        if (args == null)
            return found;
        return StringHelper.Format(found, isFormatKey ? [.. args.Select(key => (object?)MasterData.instance.getString(key?.ToString() ?? "") ?? "")] : args);
    }
}
