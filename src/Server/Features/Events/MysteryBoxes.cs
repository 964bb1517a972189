using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Five boxes a day, opened one after the other with keys that stages bring. Keys that are left go with the day.</summary>
static class MysteryBoxes
{
    public static ToC_znboxreward znboxreward(Player player, ToS_znboxreward request)
    {
        var boxes = player.UntilMidnight<BoxState>();
        Refusal.Unless(boxes.Opened < player.Tables.DayBoxes.Count, "all boxes of the day are open");
        var code = $"G_ZNBOX_{boxes.Opened + 1:00}";
        var keys = player.Tables.gachaPriceData.Find(row => row.gachacode == code)!.sellcount;
        Refusal.Unless(boxes.Keys >= keys, $"{boxes.Keys} of {keys} keys");
        boxes.Keys -= keys;
        var drawn = player.Pick(player.Tables.DayBoxes[boxes.Opened], static row => row.constant);
        boxes.Opened++;
        player.Did(Deed.ZnBox);
        player.Give(drawn.resulttype, drawn.resultcode, drawn.resultcount);
        return new()
        {
            box = player.BoxesOfTheDay(),
            reward = new() { gachaCode = code, resultType = drawn.resulttype, resultCode = drawn.resultcode, resultCount = drawn.resultcount },
        };
    }

    extension(Player player)
    {
        public MysteryBoxEvent BoxesOfTheDay()
        {
            var boxes = player.UntilMidnight<BoxState>();
            return new() { boxGrade = boxes.Opened, key = boxes.Keys, rmnTime = Calendar.DayLeft(player.Now) };
        }
    }
}
