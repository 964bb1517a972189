using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>Potions count at the characters' button at once, in whatever way they come and go.</summary>
public sealed class ItemStockTests : PlayedTests
{
    const string Potion = "EXP_POTION_02", Friend = "C_QY01_001";

    public static TheoryData<string, ToS_UBase[], string> Ways => new()
    {
        { "mails", [new ToS_gettingmailall()], "x2" },
        { "a lesson for a friend", [new ToS_gettingmailall(), new ToS_buddylevelup { charCode = Friend, useItems = [new() { itemCode = Potion, itemAmount = 1 }] }], "x1" },
        { "a gift of the snake", [new ToS_minigameexchange { giftid = 5 }], "x1" },
        {
            "a line of stamps",
            [
                .. Enumerable.Range(0, 3).Select(static _ => new ToS_eventclick { questCode = "TAP_MAIN_CHAR" }), new ToS_logineventproc(),
                new ToS_stagestart { stage = 1, charCode = Friend }, new ToS_stageresult { stage = 1, missionFlag = 1, score = 20_000, blackBomb = 10 },
            ],
            "x1"
        },
    };

    [Theory]
    [MemberData(nameof(Ways))]
    public void PotionsCountAtOnce(string way, ToS_UBase[] requests, string count)
    {
        game.Server.OpenEvent("EV_MINIGAME");
        game.Server.OpenEvent("STAMP_01");
        game.Server.Give(User.userID, "RUBY", "RUBY", 100);
        game.EnterLobby();
        game.Server.Mail(User.userID, "EXP_POTION", Potion, 2);
        foreach (var request in requests)
        {
            var isDone = false;
            NetworkManager.instance.sendPacket<ToC_UBase>(request, _ => isDone = true);
            Host.Until(() => isDone);
            Host.Advance(10);
        }
        Assert.Equal((way, count), (way, Host.Find<MenuBadges>().obj_charEventBadge.txt_Badge.Printed));
    }
}
