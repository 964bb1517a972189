using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A button that draws: what it takes next, a ticket or money, and whether an event makes it better.</summary>
public sealed class DrawButton : Component
{
    public PictureAndText price;
    public SceneObject obj_BadgeEvent, obj_BadgeNew;

    Routine? eventEnd;

    static UIManager Lobby => UIManager.instance;

    /// <summary>A draw without a price can't be bought, and its button is hidden.</summary>
    public void Show(TicketDraw draw)
    {
        var hasTicket = draw.Tickets > 0;
        if (!hasTicket && draw.Price == null)
            Log.Warning($"There is no price {draw.PriceRow}");
        Object.Active = hasTicket || draw.Price != null;
        GOHelper.SetIcon(price.pairPicture, hasTicket ? draw.Ticket : draw.Currency);
        price.pairText.SetLiteral(StringHelper.toMonetaryString(hasTicket ? draw.Tickets : draw.Price ?? 0));
        ShowBtnBadge(isNormal: draw == TicketDraw.Normal);
    }

    void ShowBtnBadge(bool isNormal)
    {
        var isLucky = Lobby.propUpData is { } better && IsFor(better.normalGacha, better.premiumGacha, better);
        obj_BadgeEvent.Active = isLucky;
        eventEnd?.Stop();
        if (isLucky)
            this.Restart(ref eventEnd, GOHelper.CorTimerForClose(Lobby.propUpData!.rmnTime, Lobby.propUpData.packetTime, () => ShowBtnBadge(isNormal)));
        obj_BadgeNew.Active = !isLucky && Lobby.newCharData is { } added && IsFor(added.normalGacha, added.premiumGacha, added);

        bool IsFor(int normal, int premium, Timed running) => (isNormal ? normal : premium) == 1 && running.SecondsLeft > 0;
    }
}
