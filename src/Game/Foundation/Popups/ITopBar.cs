namespace Zuno.Game;

/// <summary>The bar with the player's currencies above most screens: the component of the layout popup/Panel_UITop.</summary>
public interface ITopBar
{
    /// <summary>With coins, hearts and rubies, as they are now.</summary>
    void Show(bool show);
}
