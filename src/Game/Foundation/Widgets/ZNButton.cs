using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A button of the kit. While it can't be used it is grey, with the same text. Animators on and below it play "BTN_Basic" at each click.</summary>
public class ZNButton : Button
{
    const string Grey = "button_grey";
    const string ClickState = "BTN_Basic";

    static readonly Color greyOutline = Color.Parse("#6A6180");

    [NotCopied] List<(Label Label, Color? Outline)>? outlines;
    string? picture;

    /// <summary>Moves as at a click, for a button that answers to something else.</summary>
    public void PlayClick()
    {
        if (Object.GetBelow<Animator>() == null)
            Object.Add(new Animator { Controller = ClickState });
        PlayAnimators();
    }

    protected override void OnClick()
    {
        base.OnClick();
        if (IsEnabled && this.Alive())
            PlayAnimators();
    }

    protected override void OnCreated()
    {
        LookChanged += Show;
        if (!IsEnabled)
            Show(this);
    }

    void PlayAnimators()
    {
        foreach (var animator in Object.GetAllBelow<Animator>())
            animator.Play(ClickState);
    }

    void Show(Button button)
    {
        if (this.Get<SpriteView>() is not { } view)
            return;
        if (IsEnabled)
            ShowColours(view);
        else
            ShowGrey(view);
    }

    void ShowGrey(SpriteView view)
    {
        if (picture != null || !view.SpriteName.StartsWith("button_", StringComparison.Ordinal) || view.Atlas?.Find(Grey) == null)
            return;
        picture = view.SpriteName.Replace("_pressed", "");
        view.SpriteName = Grey;
        outlines = [.. Object.GetAllBelow<Label>().Where(static label => label.Outline != null).Select(static label => (label, label.Outline))];
        foreach (var (label, _) in outlines)
            label.Outline = greyOutline;
    }

    void ShowColours(SpriteView view)
    {
        if (picture == null)
            return;
        view.SpriteName = picture;
        picture = null;
        foreach (var (label, outline) in outlines ?? [])
            label.Outline = outline;
    }
}
