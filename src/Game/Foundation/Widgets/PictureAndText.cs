using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Keeps a picture and the text after it together in the middle, however long the text is.</summary>
public sealed class PictureAndText : Component, ILaidOut
{
    const float Gap = 8;

    public SpriteView pairPicture;
    public ZNLabel pairText;

    float printed = -1;

    public void ShowPrice(string currency, int price) => ShowPrice(new(currency, StringHelper.toMonetaryString(price)));

    /// <param name="price">In a currency that has a picture.</param>
    public void ShowPrice(PriceTag price)
    {
        GOHelper.SetButtonIcon(pairPicture, null, default, price.Currency, "", enable: true);
        pairText.SetLiteral(price.Amount);
    }

    public void Layout()
    {
        var width = pairText.PrintedArea.Width;
        if (width == printed)
            return;
        printed = width;
        var half = (pairPicture.Size.X + Gap + width) / 2;
        pairPicture.Object.Position = pairPicture.Object.Position with { X = pairPicture.Size.X / 2 - half };
        pairText.Object.Position = pairText.Object.Position with { X = half - width / 2 };
    }

    protected override void OnShown() => World.Drawing.NeedsLayout(this);

    protected override void OnLateFrame() => Layout();
}
