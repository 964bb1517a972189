using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game.Tests;

public class QueryTests
{
    [Theory]
    [InlineData(-5, 1, 0, -0.5f)]
    [InlineData(0, 1, 0, 0)]
    [InlineData(9, 1, 0, 0.9f)]
    [InlineData(10, 2, 10, 0)]
    [InlineData(20, 2, 10, 0.5f)]
    [InlineData(30, -1, 30, 0)]
    [InlineData(40, -1, 30, 0.5f)]
    public void LevelsFollowTheExperience(int experience, int level, int levelStart, float ratio)
    {
        var data = new MasterData { charExpData = [new() { lvl = 1, TIER2 = 10 }, new() { lvl = 2, TIER2 = 20 }] };
        Assert.Equal(level, data.getLevel(experience, 2));
        Assert.Equal(levelStart, data.getMinExpByExp(experience, 2));
        Assert.Equal(ratio, data.getCurrentExpRatio(experience, 2));
        Assert.Equal(10, data.getMinExpByLevel(2, 2));
    }

    [Fact]
    public void SetEffectsInPlayTakeTheTierOfTheirLastCharacter()
    {
        var data = new MasterData
        {
            charInfoData = new()
            {
                ["A"] = new() { charcode = "A", active = 1, setid = "S1", tier = 1, chartype = "QD" },
                ["B"] = new() { charcode = "B", active = 1, setid = "S1", tier = 3 },
                ["C"] = new() { charcode = "C", active = 0, setid = "S2", chartype = "QD" },
            },
            setEffectData = new()
            {
                ["S1"] = new() { setid = "S1", active = 1, settype = 1 },
                ["S2"] = new() { setid = "S2", active = 1, settype = 1 },
                ["S3"] = new() { setid = "S1", active = 1, settype = 0 },
            },
        };
        Assert.Equal(3, Assert.Single(data.getSetEffectData()).tier);
        Assert.Null(data.getSetEffectData("S2"));
        Assert.Equal("QD", data.GetCharType("A"));
        Assert.Equal("QY", data.GetCharType("C"));
    }

    [Theory]
    [InlineData(false, "HEART,COIN,ITEM")]
    [InlineData(true, "COIN,ITEM")]
    public void RandomBoxDrawsByWeight(bool exceptHeart, string kinds)
    {
        var data = new MasterData
        {
            characterBoxGachaInfo =
            [
                new() { resulttype = "HEART", constant = 50 },
                new() { resulttype = "COIN", constant = 30 },
                new() { resulttype = "ITEM", constant = 20 },
            ],
            randomBoxData =
            [
                new() { resulttype = "HEART", resultcode = "HEART", constant = 1 },
                new() { resulttype = "COIN", resultcode = "NEVER", constant = 0 },
                new() { resulttype = "COIN", resultcode = "COIN", constant = 1 },
                new() { resulttype = "ITEM", resultcode = "FIRST", constant = 0 },
                new() { resulttype = "ITEM", resultcode = "ITEM", constant = 0 },
            ],
        };
        var random = new RandomSource(1);
        var drawn = Enumerable.Range(0, 200).Select(_ => data.getRandomBoxType(exceptHeart, random)!.resultcode).ToHashSet();
        Assert.Equal(kinds.Split(',').ToHashSet(), drawn);
    }

    [Fact]
    public void RandomBoxWithoutAnythingLeftGivesTheLastKind()
    {
        var data = new MasterData
        {
            characterBoxGachaInfo = [new() { resulttype = "HEART", constant = 1 }],
            randomBoxData = [new() { resulttype = "HEART", resultcode = "HEART", constant = 1 }],
        };
        Assert.Equal("HEART", data.getRandomBoxType(exceptHeart: true, new RandomSource(1))!.resultcode);
        data.randomBoxData.Clear();
        Assert.Null(data.getRandomBoxType(exceptHeart: true, new RandomSource(1)));
    }

    [Fact]
    public void EventRowsAreKeyedWithinTheirCode()
    {
        var data = new MasterData
        {
            cheerUpEventData = [new() { eventcode = "A", cu_key = "X", cu_value = "1" }, new() { eventcode = "B", cu_key = "X" }],
            churrosEventData = [new() { eventcode = "", fc_key = "X" }],
            seasonEventData = [new() { eventcode = "A", se_key = "SE_CLEAR_REWARD", se_value = "R" }],
            seasonClearRewardData = [new() { se_clear_reward = "R", stage = 4, rewardcount = 7 }],
        };
        Assert.Equal("1", data.GetCheerUpEventData("A")["X"].cu_value);
        Assert.Empty(data.GetCheerUpEventData("C"));
        Assert.Null(data.GetChurrosEventData(""));
        Assert.Empty(data.GetWaveEventData("A"));
        Assert.Equal(7, data.GetSeasonClearRewardData("A", 4)!.rewardcount);
        Assert.Null(data.GetSeasonClearRewardData("A", 5));
        Assert.Null(data.GetSeasonClearRewardData("B", 4));
        data.cheerUpEventData.Add(new() { eventcode = "A", cu_key = "X" });
        Assert.Throws<ArgumentException>(() => data.GetCheerUpEventData("A"));
    }

    [Theory]
    [InlineData(2, 15, 20)]
    [InlineData(2, 31, null)]
    [InlineData(6, 15, null)]
    public void CollectionBonusIsTheFirstThresholdThatReachesTheLevel(int tier, int totalLevel, int? threshold)
    {
        var data = new MasterData { waveDecoCollectionData = [] };
        foreach (var grade in new[] { 0, 10, 20, 30 })
            data.waveDecoCollectionData[$"{grade}"] = new() { eff_turn_grade_2 = grade };
        Assert.Equal(threshold, data.GetWaveDecoCollectionData(tier, totalLevel)?.eff_turn_grade_2);
    }

    [Fact]
    public void EpisodeBoxSkipsEmptySlots()
    {
        var data = new MasterData { episodeRewardData = [new() { stage = 5, rewardtype1 = "COIN", rewardtype2 = "", rewardtype3 = "RUBY", rewardcount3 = 2 }] };
        Assert.Equal(["COIN", "RUBY"], data.GetEpisodeRewardItem(5).Select(static reward => reward.rewardType));
        Assert.Throws<KeyNotFoundException>(() => data.GetEpisodeRewardItem(6));
    }

    [Fact]
    public void GoodsOfASaleBeginWithWhatCostsAmethysts()
    {
        using var host = new HeadlessHost();
        var data = new MasterData
        {
            sellData = new()
            {
                ["P1"] = new() { productcode = "P1", producttype = "RUBY", pricetype = "amethyst", productgroup = "B", purchase = 1 },
                ["P2"] = new() { productcode = "P2", producttype = "RUBY", pricetype = "amethyst", productgroup = "A" },
                ["P3"] = new() { productcode = "P3", producttype = "COIN", pricetype = "cash", productgroup = "A" },
                ["P4"] = new() { productcode = "P4", producttype = "RUBY", pricetype = "cash", productgroup = "A", coupon_code = "C", purchase = 1 },
            },
            znPassData = new() { [7] = new() { premium_sell_group = "A" } },
        };
        var lobby = UIManager.instance;
        PassEvent.Record.Now = new() { znpassId = 7, znpassType = 1 };

        data.GetListSellData("RUBY", isPurchaseAddProduct: true);
        Assert.Equal(["P1"], lobby.list_GoodsData.Select(static row => row.productcode));

        data.GetListSellData("RUBY", isPurchaseAddProduct: false);
        Assert.Equal(["P2", "P1", "P2", "P3"], lobby.list_GoodsData.Select(static row => row.productcode));
        Assert.Equal(["P1"], lobby.list_ZnPassPrevGoodsData.Select(static row => row.productcode));
        Assert.Equal(["P1", "P4"], data.GetSellDataList("RUBY").Select(static row => row.productcode));
    }

    [Theory]
    [InlineData("A", 2, "30% 4")]
    [InlineData("A", 11, "before")]
    [InlineData("B", 2, "before")]
    public void SkillTellsItsValuesAfterLimitBreaks(string charCode, int breakCount, string shown)
    {
        using var host = new HeadlessHost();
        MasterData.instance.stringTable = new() { ["S_DESC"] = new() { EN = "{0}% {1}" } };
        MasterData.instance.charInfoData = new() { ["A"] = new() { skillcode = "S", skill3value_1 = 300000, skill3value_2 = 40000 } };
        var label = host.World.Create("label").Add(new ZNLabel());
        label.SetLiteral("before");
        label.usingStrTable = true;

        MasterData.instance.setSkillData(label, charCode, breakCount);

        Assert.Equal(shown, label.text);
    }
}
