using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game.Tests;

/// <summary>A friend grows with potions and coins up to its limit, and breaks that, on the real server.</summary>
public sealed class CharacterGrowthTests() : PlayedTests(PlayedGame.InLobby())
{
    const string Friend = "C_QY01_001";

    static CharacterData Grown => CharacterSceneManager.characterList!.list_Buddy[Friend];

    [Fact]
    public void PotionsAndCoinsMakeAFriendGrowUntilItsLimitIsBroken()
    {
        game.Server.Give(User.userID, "EXP_POTION", "EXP_POTION_01", 2);
        game.Server.Give(User.userID, "EXP_POTION", "EXP_POTION_03", 60);
        game.Server.Give(User.userID, "COIN", "COIN", 10_000);
        game.GoTo("Character", new GivePotions());
        Host.Until(() => Host.Shows("PopupPotionUse"));
        Host.Advance(1);
        var popup = Host.Find<PopupPotionUse>();
        var coins = User.userCoin;
        var next = MasterData.instance.getMinExpByLevel(2, 1);

        Hold(popup.list_PotionItem[0], seconds: 1);
        Assert.Equal((2, "0/99"), (popup.list_PotionItem[0].selectCnt, popup.list_PotionItem[0].txt_Count.Printed));
        Host.Press("BTN_Reset");
        Assert.Equal((0, $"{next * 2}"), (popup.list_PotionItem[0].selectCnt, popup.txt_Coin.Printed));

        Host.Press("BTN_PayCoin");
        Hold(popup.list_PotionItem[0], seconds: 0.05f);
        Assert.Equal($"{next * 2}", popup.txt_Coin.Printed);
        Host.Press("BTN_Use");
        Host.Until(static () => Grown.exp > 0);
        Host.Advance(1);
        Assert.Equal((next + 100, coins - next * 2), (Grown.exp, User.userCoin));

        Hold(popup.list_PotionItem[2], seconds: 10);
        Assert.True(popup.list_PotionItem[2].selectCnt < 60);
        Assert.Equal("Lv.10 / 10", popup.m_level.txt_Level.Printed);
        // The last potion leads past the limit, and counts up to the start of the level there.
        var preview = popup.PreviewExperience;
        Assert.Equal((true, MasterData.instance.getMinExpByExp(preview, 1)), (preview > next, preview));
        Host.Press("BTN_Use");
        Host.Until(static () => Grown.IsBreakDue);
        Host.Advance(1);
        Assert.Equal((preview, "LIMIT BREAK"), (Grown.exp, popup.txt_Use.Printed));
        Host.Press("BTN_Use");
        Host.Advance(1);
        Assert.Equal(SYSTEMPOPUP_TYPE.CHARACTERBREAK, Host.Find<PopupSystem>().type);
        Host.PressKey(Key.Escape);
        Host.Advance(1);
        Host.Press("BTN_Close");
        Host.Advance(2);
        Assert.Equal("/10", Host.Text("TXT_MaxLevel"));

        Host.Press("BTN_Potion");
        Host.Advance(1);
        Assert.Equal(SYSTEMPOPUP_TYPE.CHARACTERBREAK, Host.Find<PopupSystem>().type);
        coins = User.userCoin;
        Host.Find<PopupSystem>().Clicked_Ok();
        Host.Until(() => Host.Shows("BTN_BreakOk"));
        Host.Advance(1);
        Host.Press("BTN_BreakOk");
        Host.Advance(2);
        Assert.Equal(("/12", coins - 500, 1), (Host.Text("TXT_MaxLevel"), User.userCoin, Grown.breakCount));
    }

    /// <summary>The gift of a set leads to the mailbox, where all is taken together.</summary>
    [Fact]
    public void PotionsFromTheMailboxCanBeUsedAtOnce()
    {
        game.Server.Mail(User.userID, "EXP_POTION", "EXP_POTION_01", 2);
        game.GoTo("Character");
        Mailbox.sendMailbox();
        game.Press("PopupMailBoxList", "BTN_AllAccept");
        game.Press("PopupMailBoxList", "BTN_Close");
        Host.Press("BTN_Potion");
        Host.Until(() => Host.Shows("PopupPotionUse"));
        Assert.Equal("2/99", Host.Find<PopupPotionUse>().list_PotionItem[0].txt_Count.Printed);
    }

    /// <summary>Ten levels at once keep nobody waiting for long, and the last one is celebrated like the first.</summary>
    [Fact]
    public void EachNewLevelIsCelebrated()
    {
        game.GoTo("Character");
        var page = PopupManager.instance.Open<PopupCharacterDetail>();
        page.Init(CharacterSceneManager.characterList!.list_Buddy, MasterData.instance.GetCharInfoData(Friend)!);
        (Grown.prevExp, Grown.exp) = (0, MasterData.instance.getMinExpByLevel(10, 1));
        page.ShowUseExpPotion();
        Host.Until(() => page.m_level.txt_Level.Printed == "Lv.10 / 10", seconds: 3);
        Host.Advance(0.1f);
        Assert.Equal(1, page.obj_LvUpEffect.Find("Word")!.Alpha);
        Host.Until(static () => !PopupManager.instance.FrontGuard.Up, seconds: 1);
    }

    /// <summary>The offer of a break leads to the gacha, where the friend may break it for nothing.</summary>
    [Fact]
    public void OpenPagesFollowWhatADrawHasBroken()
    {
        game.Server.Give(User.userID, "EXP_POTION", "EXP_POTION_03", 2);
        game.GoTo("Character");
        CharacterSceneManager.characterList!.m_characterSlot[0].Clicked_Cha();
        Host.Advance(1);
        Host.Press("BTN_Potion");
        Host.Advance(1);
        var potions = Host.Find<PopupPotionUse>();
        Hold(potions.list_PotionItem[2], seconds: 1);
        potions.Clicked_Use();
        Host.Until(static () => Grown.IsBreakDue);
        Host.Advance(1);
        potions.Clicked_Use();
        Host.Advance(1);
        Host.Find<PopupSystem>().Clicked_Gacha();
        Host.Until(() => Host.Shows("BTN_Premium"));
        game.Server.Give(User.userID, "CHAR", Friend, 1);
        Host.Find<PopupGacha>().Clicked_Close();
        Host.Until(static () => Grown.breakCount == 1);
        var page = Host.Find<PopupCharacterDetail>();
        Assert.Equal(("Lv.12 / 12", "Lv.12 / 12"), (potions.m_level.txt_Level.Printed, page.m_level.txt_Level.Printed));
    }

    void Hold(PotionUseItem potion, float seconds)
    {
        potion.BtnPress_Plus();
        Host.Advance(seconds);
        potion.BtnRelease_Plus();
    }
}
