using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Lets a lost play go on for rubies, with a sale's old price, or for nothing.</summary>
public sealed class ContinueButton : Component
{
    /// <summary>From here on a limit is none.</summary>
    const int Unlimited = 99999;

    public Button btn_Continue;
    public SceneObject obj_Paid, obj_Free, obj_Sale, obj_MoreContinue, img_Infinity;
    public ZNLabel txt_ContinuePrice, txt_ContinuePriceOrigin, txt_SaleValue, txt_MoreContinueCount;

    /// <summary>Rubies.</summary>
    public int continuePrice { get; private set; }

    /// <summary>Offered for nothing; a sale may also bring a price down to 0.</summary>
    public bool IsFree => obj_Free.Active;

    /// <param name="sale">Percent off; the price has it taken off already.</param>
    /// <param name="most">How many continues a play allows.</param>
    public void Show(int price, int sale, int most)
    {
        continuePrice = price;
        obj_Paid.Active = true;
        obj_Free.Active = false;
        obj_Sale.Active = sale >= 1;
        txt_ContinuePrice.SetLiteral($"{price}");
        txt_SaleValue.SetLiteral($"{sale}%");
        txt_ContinuePriceOrigin.SetLiteral($"{BeforeSale(price, sale)}");
        SetObjMoreContinue(most);
    }

    void SetObjMoreContinue(int most)
    {
        obj_MoreContinue.Active = most > 1;
        img_Infinity.Active = most >= Unlimited;
        txt_MoreContinueCount.Object.Active = most < Unlimited;
        txt_MoreContinueCount.SetLiteral($"{PlayState.Now.continueCount}/{most}");
    }

    public void ShowFree()
    {
        continuePrice = 0;
        obj_Paid.Active = obj_MoreContinue.Active = false;
        obj_Free.Active = true;
    }

    /// <summary>What something cost before these percent were taken off.</summary>
    public static int BeforeSale(int price, int sale) =>
        sale >= 100 ? price : (int)Math.Round(price * 100.0 / (100 - sale), MidpointRounding.ToEven);
}
