
namespace Zuno.Engine;

/// <summary>A line of text that the player types. Its label shows the text, or the hint while there is none.</summary>
public sealed class InputField : HitArea, ITyped
{
    const double BlinkSeconds = 0.5;

    int caret;
    string hint = "";
    Label? label;

    /// <summary>What was typed.</summary>
    public string Text
    {
        get;
        set
        {
            field = value;
            caret = Math.Min(caret, value.Length);
            Show();
        }
    } = "";

    /// <summary>The most characters that it takes; 0 is any number.</summary>
    public int Limit { get; set; }

    /// <summary>What is shown while nothing is typed.</summary>
    public string Hint
    {
        get => hint;
        set
        {
            hint = value;
            Show();
        }
    }

    public Label Label => label ??= Object.GetBelow<Label>() ?? throw new InvalidOperationException($"'{Object}' has no label to write into");

    public bool Focused => World.Input.Focus == this;

    [LayoutName("change")]
    public event Action? Changed;

    [LayoutName("submit")]
    public event Action? Submitted;

    public void Clear() => Text = "";

    public void TextTyped(string text)
    {
        text = string.Concat(text.Where(letter => !char.IsControl(letter)));
        if (Limit > 0)
            text = text[..Math.Min(text.Length, Math.Max(0, Limit - Text.Length))];
        // A letter of two parts is never cut in half.
        if (text.Length > 0 && char.IsHighSurrogate(text[^1]))
            text = text[..^1];
        if (text == "")
            return;
        var at = caret;
        caret += text.Length;
        Text = Text.Insert(at, text);
        Changed?.Invoke();
    }

    public void KeyTyped(Key key)
    {
        switch (key)
        {
            case Key.Backspace when caret > 0:
                Cut(Before(caret), caret);
                break;
            case Key.Delete when caret < Text.Length:
                Cut(caret, After(caret));
                break;
            case Key.Left:
                caret = Before(caret);
                break;
            case Key.Right:
                caret = After(caret);
                break;
            case Key.Home:
                caret = 0;
                break;
            case Key.End:
                caret = Text.Length;
                break;
            case Key.Copy:
                World.Services.Clipboard = Text;
                break;
            case Key.Cut:
                World.Services.Clipboard = Text;
                Cut(0, Text.Length);
                break;
            case Key.Paste:
                TextTyped(World.Services.Clipboard);
                break;
            // It hears the keys also while something lies above it.
            case Key.Enter when World.Drawing.Hit(Middle) == this:
                Submitted?.Invoke();
                break;
        }
        Show();
    }

    public void FocusLost() => Show();

    protected internal override void OnPress()
    {
        base.OnPress();
        caret = Text.Length;
        World.Input.SetFocus(this);
        Show();
    }

    protected override void OnCreated() => Show();

    protected override void OnHidden()
    {
        if (Focused)
            World.Input.SetFocus(null);
    }

    protected override void OnFrame()
    {
        if (Focused)
            Show();
    }

    int Before(int at) => Math.Max(0, at - (at > 1 && char.IsLowSurrogate(Text[at - 1]) ? 2 : 1));

    int After(int at) => Math.Min(Text.Length, at + (at < Text.Length && char.IsHighSurrogate(Text[at]) ? 2 : 1));

    void Cut(int from, int to)
    {
        caret = from;
        Text = Text.Remove(from, to - from);
        Changed?.Invoke();
    }

    void Show()
    {
        if (Gone || Object.World == null)
            return;
        Label.ReadsMarks = false;
        var text = Text;
        if (Focused && World.Time.RealNow % (2 * BlinkSeconds) < BlinkSeconds)
            text = text.Insert(caret, "|");
        else if (Focused)
            text = text.Insert(caret, " ");
        else if (text == "")
            text = hint;
        Label.Printed = text;
    }
}
