using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>How a new player begins, and is led through the game.</summary>
static class FirstHour
{
    /// <summary>The set of the friends among whom a new player chooses.</summary>
    const string FirstFriends = "CHARSET_01";

    /// <summary>Gives the first character. Whoever has one already gets its record again.</summary>
    public static ToC_prologend prologend(Player player, ToS_prologend request)
    {
        if (player.Characters.Owned.Count == 0)
        {
            var canBeChosen = player.Tables.charInfoData.GetValueOrDefault(request.charCode) is { setid: FirstFriends };
            Refusal.Unless(canBeChosen, $"{request.charCode} can't be the first character");
            player.Meet(request.charCode);
            player.Characters.Playing = request.charCode;
            player.MoveIn();
        }
        player.Account.PrologueDone = true;
        player.Take(Logins.LastPlayer);
        return new() { myBuddy = player.Character(player.Characters.Owned.Keys.First()) };
    }

    /// <summary>The guided tour has come to the end of a block: it goes on behind that next time. Some steps bring a gift, once.
    /// Who knows the game names a number behind the last step.</summary>
    public static ToC_tutorialfirst tutorialfirst(Player player, ToS_tutorialfirst request)
    {
        var steps = player.Tables.tutorialPlayData;
        var index = Math.Min(request.tutorialIndex, steps.Keys.Max());
        Refusal.Unless(steps.TryGetValue(index, out var step), $"the tour has no step {index}");
        var isFirst = index > player.Account.TutorialStep;
        player.Account.TutorialStep = Math.Max(player.Account.TutorialStep, index);
        return new()
        {
            tutorialIndex = index,
            myBuddy = step!.rewardtype != "CHAR" ? null : isFirst ? player.Meet(step.rewardcode) : player.Character(step.rewardcode),
            rewards = step.rewardtype != "DECO_ITEM" ? null
                : [.. player.Presents(step.rewardcode).Select(gift => isFirst ? player.Give(gift.rewardType, gift.rewardCode, gift.rewardCount) : gift)],
        };
    }

    extension(Player player)
    {
        /// <summary>What the friend who plays would like in the room.</summary>
        IEnumerable<EventReward> Presents(string name)
        {
            var friend = player.Tables.charInfoData[player.Characters.Playing].chartype;
            var row = player.Tables.tutorialPlayDecoData.Find(row => row.decocode == name && row.chartype == friend)!;
            return [Gift(row.rewardtype1, row.rewardcode1, row.rewardcount1), Gift(row.rewardtype2, row.rewardcode2, row.rewardcount2),
                Gift(row.rewardtype3, row.rewardcode3, row.rewardcount3), Gift(row.rewardtype4, row.rewardcode4, row.rewardcount4)];

            static EventReward Gift(string type, string code, int count) => new() { rewardType = type, rewardCode = code, rewardCount = count };
        }
    }
}
