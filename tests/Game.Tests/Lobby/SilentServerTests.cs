using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>Another maker's server may not tell how many items there are after each request.</summary>
public sealed class SilentServerTests : ScriptedGame
{
    [Fact]
    public void WhatComesAndGoesIsCountedHere()
    {
        const string Potion = "EXP_POTION_02";
        var friend = new CharacterData { charCode = "C_QZ01_001", tierNo = 1, level = 1 };
        Server.Reply("mailbox", new ToC_mailbox
        {
            gift = [new() { mailId = 1, mailType = 1, attachType = (int)ATTACH_TYPE.AT_EXP_POTION, attachCode = Potion, attachCount = 2, rmnTime = 100 }],
            potions = [new() { itemCode = Potion }],
        });
        Server.Reply("gettingmailitem", new ToC_gettingmailitem());
        Server.Reply("buddylevelup", new ToC_buddylevelup { myBuddy = friend });
        Mailbox.sendMailbox();
        Host.Until(() => Host.Shows("PopupMailBoxList"));
        Host.Press("TB_Gifts", row: 1, "BTN_Accept");
        Host.Until(static () => ItemStock.Of(Potion) == 2);

        PopupManager.instance.closeAllPopup();
        var popup = PopupManager.instance.Open<PopupPotionUse>();
        popup.Init(friend, static _ => { });
        popup.list_PotionItem[1].BtnPress_Plus();
        popup.list_PotionItem[1].BtnRelease_Plus();
        Assert.Equal("1/99", popup.list_PotionItem[1].txt_Count.Printed);
        popup.Clicked_Use();
        Host.Until(static () => ItemStock.Of(Potion) == 1);
    }
}
