namespace Zuno.Game;

/// <summary>A draw that takes a ticket as long as there is one, and money after that.</summary>
/// <param name="ByMoney">What the request calls the draw when it is paid so.</param>
/// <param name="Ticket">The code of its ticket, which is also the name of the ticket's picture.</param>
public sealed record TicketDraw(
    string Currency, string PriceRow, string PriceText, string Name, int ByMoney,
    string Ticket, string TicketName, int ByTicket, Func<UserData, int> CountTickets)
{
    public static readonly TicketDraw Normal = new(
        "COIN", "G_COIN_01", "COM_PRODUCTNM_21", "COM_GACHA_NG", ByMoney: 3,
        "TICKET_CG", "COM_GACHA_CG", ByTicket: 4, static user => user.userCoinGachaTicket);

    public static readonly TicketDraw Premium = new(
        "RUBY", "G_RUBY_01", "COM_PRODUCTNM_11", "COM_GACHA_RG", ByMoney: 0,
        "TICKET_RG", "COM_GACHA_RG", ByTicket: 2, static user => user.userGachaTicket);

    public int Tickets => CountTickets(GlobalDataManager.UserData);

    /// <summary>Null when no table tells it.</summary>
    public int? Price => MasterData.instance.getGachaPriceData(PriceRow)?.sellcount;

    /// <summary>The draw behind a purchase type; null for those without tickets.</summary>
    public static TicketDraw? Of(int purchaseType) =>
        Array.Find([Normal, Premium], draw => purchaseType == draw.ByMoney || purchaseType == draw.ByTicket);

    /// <summary>Asks the player, or offers the shop to one who can't pay.</summary>
    /// <param name="draw">Gets the purchase type.</param>
    public void Ask(Action<int> draw)
    {
        if (Tickets > 0)
            Ask(() => draw(ByTicket), MasterData.instance.getString("COM_" + Ticket), TicketName);
        else if (Price is { } price && Purse.Has(Currency, price))
            Ask(() => draw(ByMoney), PriceOf(PriceText, price), Name);
    }

    /// <summary>Asks for a draw of several friends at once.</summary>
    public static void AskForSpecial(Action draw, int rubies)
    {
        if (Purse.Has(Premium.Currency, rubies))
            Ask(draw, PriceOf(Premium.PriceText, rubies), "COM_GHCHA_SG");
    }

    static string PriceOf(string key, int price) => StringHelper.Format(MasterData.instance.getString(key) ?? "{0}", price);

    static void Ask(Action draw, string? payment, string name) =>
        Message.Ask(draw, "SCE_GACHACONF_STR_01", payment, MasterData.instance.getString(name));
}
