using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Packages. What is in them waits in the mailbox.</summary>
static class PackageShop
{
    public static ToC_purchaseshoppackage purchaseshoppackage(Player player, ToS_purchaseshoppackage request)
    {
        var package = player.Tables.shopPackageData.Find(row => row.pg_code == request.pgCode)
            ?? throw new Refusal(Refusal.General, $"there is no package {request.pgCode}");
        if (package.pricetype == "cash")
            player.TakeReceipt(request.receipt, package.pg_code);
        else
        {
            Refusal.Unless(player.IsOffered(package), $"{package.pg_code} is not on offer");
            player.Pay(package.pricetype.ToUpperInvariant(), int.Parse(package.price));
        }
        player.RememberPurchase(package);
        foreach (var (type, code, count) in package.Products())
            player.Send(MAIL_TYPE.MT_PACKAGE, type, code, count);
        if (package.coupon_code != "")
            player.SendCoupon(package);
        return new()
        {
            components = [.. package.Products().Select(static thing => new ShopComponents { productType = thing.Type, productCode = thing.Code, productCount = thing.Count })],
            packageGroups = player.PackageGroups(),
        };
    }

    extension(Player player)
    {
        /// <summary>The mail names the package, and that the discount.</summary>
        void SendCoupon(DBShopPackageData package) => player.Send(new Mail
        {
            Type = (int)MAIL_TYPE.MT_COUPON_DISCOUNT,
            Code = player.Tables.dcData[package.coupon_code].coupon_img,
            Count = 1,
            MessageKey = nameof(MAIL_TYPE.MT_COUPON_DISCOUNT),
            Message = package.pg_code,
        });
    }
}
