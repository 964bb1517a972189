namespace Zuno.Game;

/// <summary>Shows the text of an error, which the player can copy to send it to us.</summary>
public sealed class PopupError : Popup
{
    const int MaxLength = 80000;

    public ZNLabel Label;

    Action? onClose;

    public string log { get; private set; } = "";

    public void setText(string log, string stackTrace, Action? onClose = null) => setText($"{log}\n{stackTrace}", onClose);

    public void setText(string log, Action? onClose = null)
    {
        this.log = log[..Math.Min(log.Length, MaxLength)];
        this.onClose = onClose;
        Label.SetLiteral(this.log);
    }

    public void onCopyBtn() => Clipboard.copyTextToClipboard(log);

    public void onCloseBtn() => Close(onClose);
}
