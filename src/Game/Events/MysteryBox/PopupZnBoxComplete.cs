using Zuno.Engine;

namespace Zuno.Game;

/// <summary>All boxes of the day are open.</summary>
public sealed class PopupZnBoxComplete : Popup
{
    public FigureView character;

    public void onOnKay() => Close();
}
