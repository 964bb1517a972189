using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Half hours of unlimited hearts, sold a few times in each wave event.</summary>
static class WaveHeartOffers
{
    static readonly Dictionary<string, (string Event, string Most)> offers = new()
    {
        ["HEART_APPLY_30M_WAVE"] = ("EV_WAVE", "WE_HEART_APPLY_COUNT"),
        ["HEART_APPLY_30M_WAVE2"] = ("EV_WAVE2", "WE2_HEART_APPLY_COUNT"),
    };

    extension(Player player)
    {
        /// <param name="run">That of a wave event.</param>
        public int HeartOffersUsed(EventRun run) => player.Get<WaveHearts>(run.Id).Bought;

        /// <summary>Refuses when the event has none left.</summary>
        /// <returns>How many the player has bought in this event; nothing for other products.</returns>
        public int? CountWaveHearts(SellData product)
        {
            if (!offers.TryGetValue(product.productcode, out var offer))
                return null;
            var hearts = player.Get<WaveHearts>(player.MustRun(offer.Event).Id);
            Refusal.Unless(hearts.Bought < player.Settings.Value(offer.Most), $"{product.productcode} is sold out");
            return ++hearts.Bought;
        }
    }
}
