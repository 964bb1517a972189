using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game.Tests;

/// <summary>What players read about rewards that come as codes.</summary>
public sealed class RewardTests : IDisposable
{
    readonly HeadlessHost host = new(resources: new BuiltinResources(""));

    public RewardTests()
    {
        var data = MasterData.instance;
        data.stringTable = new()
        {
            ["COM_RUBY"] = Text("Ruby"),
            ["COM_DECO"] = Text("Deco"),
            ["COM_PRODUCTNM_01"] = Text("{0} x{1:N0}"),
            ["COM_PRODUCTNM_21"] = Text("{0:N0} coins"),
            ["COM_TICKET_CG"] = Text("Ticket"),
            ["COM_TICKET_NC"] = Text("New friend"),
            ["COM_DECOITEM"] = Text("Decor of room {0}"),
            ["DECO_ITEM_NM"] = Text("Room {0}"),
            ["HEART_INFIN_M"] = Text("{0} minutes"),
            ["HEART_INFIN_H"] = Text("{0} hours"),
            ["MT_DISCOUNT_RUBY_40"] = Text("40 % off"),
            ["IT_CLBOMB_NM"] = Text("Colour bomb"),
            ["C_QZ01_001"] = Text("QZ"),
        };
        data.charInfoData = new() { ["C_QZ01_001"] = new() { charcode = "C_QZ01_001" } };
        data.roomDecoData = [new() { decocode = "deco_hom_03_01", roomid = "3" }];

        static StringData Text(string text) => new() { EN = text };
    }

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData("RUBY", "RUBY", "")]
    [InlineData("HEART_APPLY_30M", "HEART_FREE_APPLY", "HEART_APPLY_30M")]
    [InlineData("HEART_2H", "HEART_FREE", "HEART_2H")]
    [InlineData("EXP_POTION_01", "EXP_POTION", "EXP_POTION_01")]
    [InlineData("C_QZ01_001", "CHAR", "C_QZ01_001")]
    [InlineData("COIN", "COIN", "")]
    public void ACodeTellsItsType(string code, string type, string ownCode)
    {
        var reward = GOHelper.GetRewardFromCode(code, 4);
        Assert.Equal((type, ownCode, 4), (reward.rewardType, reward.rewardCode, reward.rewardCount));
    }

    [Theory]
    [InlineData("RUBY", "", "Ruby", "x1500")]
    [InlineData("COIN", "", "1,500 coins", "x1500", true)]
    [InlineData("DECO", "", "Deco x1,500", "x1500", true)]
    [InlineData("TICKET", "TICKET_NC", "New friend", "x1500")]
    [InlineData("TICKET", "TICKET_OLD", "Ticket x1,500", "x1500", true)]
    [InlineData("ITEM", "IT_CLBOMB", "Colour bomb x1,500", "x1500", true)]
    [InlineData("CHAR", "C_QZ01_001", "QZ", "x1500", true)]
    [InlineData("CHAR", "C_QZ09_009", "", "x1500")]
    [InlineData("HEART_FREE_APPLY", "HEART_APPLY_30M", "30 minutes", "30m", true)]
    [InlineData("HEART_FREE", "HEART_2H_SALE", "", "2h")]
    [InlineData("SALETICKET", "SALETICKET_RUBY_40", "40 % off x1,500", "x1500", true)]
    [InlineData("DECO_ITEM", "deco_hom_03_01", "Room 3", "Room 3", true)]
    [InlineData(null, "HEART_2H_SALE", "2 hours", "2h")]
    [InlineData(null, "HEART_APPLY_1H", "1 hours", "1h")]
    [InlineData(null, "deco_hom_03_01", "Decor of room 3", "x1500")]
    [InlineData(null, "RUBY", "Ruby", "x1500")]
    public void RewardsHaveANameAndACount(string? type, string code, string name, string count, bool withCount = false)
    {
        Assert.Equal(name, type == null ? GOHelper.GetRewardText(code) : withCount ? GOHelper.GetRewardText(type, code, 1500) : GOHelper.GetRewardText(type, code));
        Assert.Equal(count, GOHelper.GetRewardCnt(type ?? GOHelper.GetRewardFromCode(code, 1).rewardType, code, 1500));
    }
}
