using System.Text.Json;
using System.Text.Json.Nodes;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What was paid for with money: how the server is asked for it, and how the player hears that it has come.</summary>
static class PaidGoods
{
    const string Pass = "ZNPASS_", RoomPackage = "RPG_", Package = "PG_", Discount = "DIS";

    /// <summary>The code of the product tells who sells it.</summary>
    public static ToS_Base RequestFor(StoreTransaction paid)
    {
        var (code, receipt) = (paid.ProductId, WithoutTexts(paid.Receipt));
        return Is(code, Pass) ? new ToS_purchaseznpass { productCode = code, receipt = receipt }
            : Is(code, RoomPackage) ? new ToS_purchaseroompackage { productCode = code, receipt = receipt }
            : Is(code, Package) ? new ToS_purchaseshoppackage { pgCode = code, pgNo = paid.Parameter, receipt = receipt }
            : code.Contains(Discount, StringComparison.Ordinal) ? new ToS_purchasesalegoods { productCode = code, mailId = paid.Parameter, receipt = receipt }
            : new ToS_purchasegoods { productCode = code, receipt = receipt };
    }

    /// <summary>Shows what has come with the server's reply.</summary>
    /// <param name="bought">Gets the reply, where the screen of the purchase still waits for it.</param>
    /// <param name="openedMail">The same when the player goes on to the mailbox, where packages arrive.</param>
    public static void Show(string code, ToC_Base reply, Action<ToC_Base>? bought, Action<ToC_Base>? openedMail)
    {
        if (reply is ToC_purchaseshoppackage package)
            PackageReward.Show(code, package, bought, openedMail);
        else if (bought != null)
            bought(reply);
        else
            ShowLate(code);
    }

    /// <summary>The same for what came long after its payment, or had come with a reply that was lost.</summary>
    public static void ShowLate(string code)
    {
        if (Is(code, Package))
            PackageReward.Show(code);
        else if (Is(code, Pass) && PopupManager.instance.FindOpenPopup<PopupZnPassBuyPremium>() != null)
            PopupZnPassBuyPremium.ShowOpened();
        else if (StoreCatalogue.All.Find(product => product.Id == code) is { } product)
            Message.Show(popup =>
            {
                popup.Init();
                popup.SetSystemText("POP_PURCHASE_LATE", product.Name);
                popup.obj_System.ShowPicture(product.Things[0]);
            });
        else
            Message.Tell("POP_BUY_COMPLETE");
    }

    static bool Is(string code, string kind) => code.StartsWith(kind, StringComparison.Ordinal);

    /// <summary>The descriptions of products in some receipts are long and of no use to the server.</summary>
    static string WithoutTexts(string receipt)
    {
        JsonObject? json = null;
        try
        {
            json = JsonNode.Parse(receipt) as JsonObject;
        }
        catch (JsonException)
        {
            // It was damaged on the disk.
        }
        if (json == null)
            return receipt;
        foreach (var name in json.Select(static member => member.Key).Where(static name => name.Contains("title") || name.Contains("description")).ToArray())
            json.Remove(name);
        return json.ToJsonString();
    }
}
