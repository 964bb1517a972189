using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>Every popup opens from each of its places, in every language, closes again and leaves that place free.</summary>
public class EveryPopupTests
{
    /// <summary>See <see cref="PopupWalk"/>. The shop behind the top bar needs no line.</summary>
    const string Map = """
        Episode
            PopupStampEvent: StempEventBtn
            PopupSetting: BTN_Menu BTN_Setting
                PopupSettingLang: BTN_Language
                PopupNotice: BTN_Support BTN_Notice
                PopupSettingPurchase: BTN_Support BTN_Purchase
                PopupCoupon: BTN_Support BTN_Coupon
                PopupSignIn: BTN_Support BTN_Wexa BTN_OK
            PopupNotice: BTN_Menu BTN_Notice
            PopupFriendRank: BTN_Menu BTN_Friends
                PopupSystem: BTN_WexaLogin
                PopupSignIn: BTN_WexaLogin BTN_OK
            PopupWexaInvite: friends
            PopupComics: BTN_Comics
            PopupMenuShop: BTN_Shop
                PopupCharacterSummary: OBJ_Character
                PopupAd: BTN_Ad
                PopupStore: BTN_Purchase BTN_OK
            PopupMenuQuestList: BTN_Quest
                PopupSystem: BTN_Change
            PopupGacha: BTN_Gacha
                PopupGachaLimitedCharacter: BTN_LimitedInfo
            PopupMailBoxList: BTN_GiftBox
            PopupQuestList: BTN_EpisodeQuest
            PopupGameStart: BTN_StageStart
                PopupQuestList: BTN_QuestsOfStage
                PopupBuyItem: without Booster1
                    SelectBuyItemUI: Item1
                        PopupGoods: poor BTN_Buy BTN_OK
                            PopupSystem: BTN_Ruby BTN_Buy
                PopupGoods: poor BTN_Start BTN_MoveShop
            PopupGameStart: cleared
                PopupStageSelect: BTN_StageSelect
                    PopupSystem: Stage1
            PopupSpinEvent: SpinEventBtn
            PopupEventStageClearList: StageClearEventtBtn
            PopupZnBoxIncomplete: TodayZNBtn
            PopupZnPass: ZNPassEventBtn
                PopupZnPassMission: BTN_GetPoint
                    PopupZnPassBuyPremium: BTN_Premium
                        PopupStore: BTN_Buy
                PopupZnPassBuyPremium: BTN_Premium
                PopupZnPassBuyPoint: BTN_BuyPoint
                PopupZnPassOpenPremium: BTN_Premium BTN_Buy BTN_Buy
            PopupZnChallengeSelect: ZNChallengeEventBtn
            PopupZnChallenge: ZNChallengeEventBtn BTN_LeftSet
                PopupZnChallengeRank: BTN_Rank
                PopupZnChallengeCharacter: BTN_LevelUp
                    PopupCharacterDetail: CHA_Item_1 BTN_LevelUp
                PopupGameStart: BTN_Play
                PopupSystem: BTN_Reset
            PopupAmethystGacha: EV_AMETHYST
                PopupAmethystGachaReward: BTN_Reward
            PopupWaveStart: new:EV_WAVE
            PopupWaveEvent: EV_WAVE
                PopupGameStart: BTN_Start
            PopupWaveDecoStart: new:EV_WAVEDECO
            PopupWaveDecoEvent: EV_WAVEDECO
                PopupWaveDecoTip: BTN_Tip
                PopupWaveDecoCollection: BTN_Turn
                    PopupCharacterDetail: Cha_Item_1
            PopupFizzoGunStart: new:EV_FIZZOGUN1
            PopupFizzoGunEvent: EV_FIZZOGUN1
                PopupBuyItem: BTN_Shootx9
                    SelectBuyItemUI: Item1
                PopupBoxItem: BTN_Reward
                PopupCharacterSummary: BTN_Char
                PopupGameStart: BTN_GetGun
                PopupFizzoGunResult: BTN_Shootx1
            PopupMiniGameSnakeStart: new:EV_MINIGAME
            PopupMiniGameSnakeEvent: EV_MINIGAME
                PopupMiniGameSnakeMedalBuff: BTN_Medal
                    PopupAd: BTN_BuffAd
                PopupMiniGameSnakeCoin: BTN_GetCoin
                    PopupAd: BTN_Ad
                    PopupGoods: BTN_CoinShop
                PopupMiniGameSnakeRank: BTN_Rank
                PopupMiniGameSnakeGift: BTN_Gift
                    PopupAd: BTN_Ad
                PopupMiniGameSnakeTipUI: BTN_Tip
            PopupChurrosStart: new:EV_CHURROS
            PopupChurrosEvent: EV_CHURROS
            PopupSeasonEventJoin: new:EV_SEASON
            PopupAzitStart: new:EV_AZIT
            PopupCheerUpStart: new:EV_CHEERUP
            PopupWave2Start: new:EV_WAVE2
            PopupReview: review
            PopupLeadLogin: login
            PopupPromotion: party
            PopupDiscount: ticket
            PopupSpecialHeart: hearts
            PopupCommonReward: reward
            PopupGiftBox: gift
            PopupGetCharacter: guest
            PopupStampReward: stamps
            PopupZnBoxComplete: boxes
            PopupFriendRank: BTN_StageStart Booster1 poor BTN_Start BTN_MoveFriend
        Character
            PopupGacha: BTN_Gacha
            PopupCharacterDetail: CHA_Item_8 BTN_Detail
                PopupPotionUse: BTN_Potion
            PopupCharacterSelect: CHA_Item_7 BTN_Detail BTN_Use
            PopupCharacterSelect: CHA_Item_9 BTN_Use
            PopupPotionUse: Slot1/BTN_Potion
            PopupAllCollection: BTN_BuddyList BTN_AllCollection
            PopupCharacterDetail: Cha_Item_1
        Room
            PopupRoomShare: BTN_Share
            PopupRoomPackage: BTN_Package
            PopupRoomBuyDeco: Area1/BTN_Change
            PopupRoomCharacter: Area10/BTN_Change
        Season
            PopupSeasonEventStart: OBJ_SeasonStage1/Plate
                PopupBuyItem: without Booster1
        Azit
            PopupAzitReward: BTN_Reward
            PopupCharacterSummary: BTN_Char
            PopupGameStart: BTN_Start
        CheerUp
            PopupCheerUpKavuMask: BTN_Mask
                PopupCheerUpMaskReward: BTN_Reward
            PopupCheerUpMyRecord: BTN_Score
            PopupCheerUpConn: BTN_Conn
            PopupCheerUpCheering: BTN_Cheer
                PopupCheerUpCheeringTip: BTN_Tip
                PopupCharacterSummary: BTN_Info
                PopupCheerUpCheeringChange: BTN_Change
                PopupPotionUse: BTN_LevelUp
            PopupCheerUpConn: BTN_Cheer BTN_Conn
            PopupCheerUpGameStart: BTN_Start
                PopupBuyItem: without Booster1
            PopupCheerUpTip: BTN_Tip
            PopupCheerUpRank: BTN_Rank
            PopupCheerUpComplete: rounds
        TeamBattle
            PopupTeamBattleInfo: BTN_TeamInfo
            PopupTeamBattleRewardUI: BTN_Reward
            PopupTeamBattleTipUI: BTN_Tip
            PopupTeamBattleStart: BTN_Start
                PopupBuyItem: without Booster1
            PopupQuestCompletedUI: quest
        Wave2
            PopupGameStart: Plate
            PopupWave2Complete: photo
        Ingame
            PauseUI: BTN_Pause
                PopupSystem: BTN_Main
            PopupBuyItem: without Item0Btn
                SelectBuyItemUI: Item1
                    PopupGoods: poor BTN_Buy BTN_OK
        Lost
            PopupGoods: poor BTN_Continue
            PopupAd: BTN_TryAgain BTN_Ad
        """;

    /// <summary>What opens with the title, in the first hour, in or after a play, at the first visit of a day or when something fails: each has tests of its own.</summary>
    static readonly string[] elsewhere =
    [
        "DebugPanel", "Panel_UITop", "PopupAttendance", "PopupAzitLikeget", "PopupCheerUpChance", "PopupCheerUpClear", "PopupCheerUpTuto", "PopupError",
        "PopupFirstCharacterSelect", "PopupFlyingObject", "PopupLoading", "PopupReward", "PopupRewardRoomPackage", "PopupTeamBattleClear", "PopupTeamBattleResult",
        "PopupTeamBattleTop100UI", "PopupTeamSelectUI", "PopupTermsOfUse", "PopupTestMap", "PopupTutorialPlay", "PopupUserAccount", "PopupWait", "PrologueUI", "TextureScroller", "TutorType2",
    ];

    /// <summary>Nothing leads to these.</summary>
    static readonly string[] uncalled = ["ChallengeTryAgain", "PopupEpisodeReward", "PopupEventStageClear", "PopupQualityselect"];

    static readonly string[] alwaysOn = ["EV_ZNPASS", "EV_ZNCHALLENGE"];

    [Fact]
    public void EveryPopupIsOnTheMap()
    {
        var popups = new BuiltinResources(BuiltinResources.FindFolder()).FilesIn("layouts/popup").Select(static file => Path.GetFileNameWithoutExtension(file));
        var mapped = Map.Split('\n').Select(static line => line.Trim().Split(':')[0]);
        Assert.Equal([], popups.Except(mapped).Except(elsewhere).Except(uncalled));
    }

    [Theory]
    [MemberData(nameof(LayoutTests.Languages), MemberType = typeof(LayoutTests))]
    public void ItOpensFromEachPlaceAndLeavesItFree(Localizer.Locale language)
    {
        using var game = new PlayedGame(language);
        game.Server.Enrich(GlobalDataManager.UserData.userID);
        foreach (var row in GameEvents.Current.All.Where(static row => !alwaysOn.Contains(row.Key)))
            game.Server.OpenEvent(row.Key);
        game.Server.OpenEvent("EV_STAGE_CLEAR");
        NetworkManager.instance.sendPacket(new ToS_teambattleselectteam { teamCharCode = "C_QJ01_001" });
        var walk = new PopupWalk(game);
        Log.Received += (level, text, _) =>
        {
            if (level != LogLevel.Info)
                walk.Problems.Add(text);
        };
        walk.Follow(Map);
        Assert.True(walk.Problems.Count == 0, string.Join('\n', walk.Problems));
    }
}
