using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Tells how much cheaper an item is now: "20% OFF".</summary>
public sealed class SaleBadge : Component
{
    public ZNLabel txt_SaleValue, txt_Off;

    /// <param name="percent">0 for no sale.</param>
    public void Show(int percent)
    {
        Object.Active = percent > 0;
        txt_SaleValue.SetLiteral($"{percent}%");
        var isTaiwan = Localizer.instance.getCurrentLocale() == Localizer.Locale.TW;
        txt_Off.Object.Position = txt_Off.Object.Position with { Y = isTaiwan ? -10 : -8 };
        txt_Off.FontSize = isTaiwan ? 34 : 40;
    }
}
