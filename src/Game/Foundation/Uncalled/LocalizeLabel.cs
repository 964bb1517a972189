using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Writes a text of the string table into the plain label beside it. It follows the language only when it is set anew.</summary>
public sealed class LocalizeLabel : Component
{
    object?[]? args;

    public string labelKey { get; set; } = "";

    public bool bold { get; set; }

    public bool italic { get; set; }

    public string text
    {
        set
        {
            labelKey = value;
            onChangeLocale(Localizer.instance.getCurrentLocale());
        }
    }

    public void Format(string key, params object?[] arguments)
    {
        args = arguments;
        text = key;
    }

    public void onChangeLocale(Localizer.Locale locale)
    {
        if (this.Get<Label>() is not { } label)
            return;
        var found = MasterData.instance.getString(labelKey);
        if (found != null && args != null)
            found = StringHelper.Format(found, args);
        var shown = StringHelper.makeRichString(found ?? "no string in table.", bold, italic);
        label.Font = Localizer.instance.FontFor(locale, shown);
        if (Object.GetAbove<InputField>() is { } input && input.Label == label)
            input.Hint = shown;
        else
            label.Printed = shown;
    }

    protected override void OnStarted() => text = labelKey;
}
