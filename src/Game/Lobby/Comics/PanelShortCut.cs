using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The way from the lobby to the comics.</summary>
public sealed class PanelShortCut : Component
{
    public void Clicked_Comics() => PopupComics.Ask();
}
