/*
 * Opens the day's boxes in a fixed order for keys. znboxreward opens one and gives its content at
 * once, while SendForgottenBoxes goes through the states of earlier days and mails what their keys
 * still open. Both ask CanOpen before Open, which takes keys and moves on without a check of its
 * own.
 */
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Five boxes a day, opened one after the other with keys that stages bring. Keys that are left go with the day; a box that they would have opened comes by mail.</summary>
static class MysteryBoxes
{
    public static ToC_znboxreward znboxreward(Player player, ToS_znboxreward request)
    {
        var boxes = player.UntilMidnight<BoxState>();
        Refusal.Unless(player.CanOpen(boxes), $"{boxes.Opened} boxes are open, {boxes.Keys} keys left");
        var drawn = player.Open(boxes);
        player.Did(Deed.ZnBox);
        player.Give(drawn.resulttype, drawn.resultcode, drawn.resultcount);
        return new()
        {
            box = player.BoxesOfTheDay(),
            reward = new() { gachaCode = drawn.gachacode, resultType = drawn.resulttype, resultCode = drawn.resultcode, resultCount = drawn.resultcount },
        };
    }

    extension(Player player)
    {
        public MysteryBoxEvent BoxesOfTheDay()
        {
            var boxes = player.UntilMidnight<BoxState>();
            return new() { boxGrade = boxes.Opened, key = boxes.Keys, rmnTime = Calendar.DayLeft(player.Now) };
        }

        public void SendForgottenBoxes()
        {
            foreach (var boxes in player.Before<BoxState>(Calendar.Day(player.Now)))
                while (player.CanOpen(boxes))
                {
                    var drawn = player.Open(boxes);
                    player.SendReward(MAIL_TYPE.MT_ZN_BOX_RWD, drawn.resulttype, drawn.resultcode, drawn.resultcount);
                }
        }

        // The count is tested first, because KeysFor needs a price row and there may be none past
        // the last box.
        bool CanOpen(BoxState boxes) => boxes.Opened < player.Tables.DayBoxes.Count && boxes.Keys >= player.KeysFor(boxes);

        // Opened counts from 0 and the codes from 1: with two boxes open, the price is that of
        // G_ZNBOX_03.
        int KeysFor(BoxState boxes) => player.Tables.gachaPriceData.Find(row => row.gachacode == $"G_ZNBOX_{boxes.Opened + 1:00}")!.sellcount;

        ZnBoxData Open(BoxState boxes)
        {
            // The keys go first, since the price depends on Opened, which the next line raises.
            boxes.Keys -= player.KeysFor(boxes);
            return player.Pick(player.Tables.DayBoxes[boxes.Opened++], static row => row.constant);
        }
    }
}
