using System.Text;
using System.Text.Json;
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Payments with money, proved by a receipt of the store.</summary>
static class Receipts
{
    extension(Player player)
    {
        /// <summary>Each transaction brings its goods once, whatever asks for them. They were paid, so an offer that ended since still counts.</summary>
        public void TakeReceipt(string receipt, string productCode)
        {
            var paid = Read(receipt);
            Refusal.Unless(paid?.Store == StoreReceipt.PlayStore && Guid.TryParse(paid.TransactionID, out _) && paid.Payload == productCode, $"no receipt for {productCode}");
            Refusal.Unless(player.Claim("receipt " + paid!.TransactionID), $"{productCode} was granted", Refusal.AlreadyGranted);
        }
    }

    static StoreReceipt? Read(string receipt)
    {
        try
        {
            return PacketJson.Read<StoreReceipt>(Encoding.UTF8.GetBytes(receipt));
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
