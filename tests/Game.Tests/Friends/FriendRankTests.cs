using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>Friends of a messenger account, as the player meets them.</summary>
public sealed class FriendRankTests : PlayedTests
{
    public FriendRankTests() : base(PlayedGame.InLobby())
    {
        var kind = SocialKind.Of(LOGINTYPE.WEXA)!;
        var ann = new SocialAccount("name:ann", "Ann", "Ann");
        var isIn = false;
        UIManager.instance.loginType = kind.Login;
        GameLogin.RequestSNSLogin(kind, ann, new() { userId = GlobalDataManager.UserData.userID }, isChosen: true, () => SocialCircle.Load(kind, ann, () => isIn = true), static () => { });
        Host.Until(() => isIn);
    }

    [Fact]
    public void HeartsAreSentAndAskedForAndFriendsInvited()
    {
        Open<PopupFriendRank>(PopupFriendRank.Ask);
        Assert.Equal(["1", "2", "3"], new[] { 0, 1, 2 }.Select(row => Row(row).Name[^1..]));
        Assert.True(Stage(0) > Stage(1) && Stage(1) > Stage(2));
        Host.Until(() => Row(0).FindBelow("IMG_Profile")!.Active);

        // To the first friend, then a request; then both have to wait.
        foreach (var button in new[] { "BTN_HeartSend", "BTN_HeartMessage" })
        {
            Host.Press("TB_Friends", row: 0, button);
            Host.Advance(0.5f);
            Host.Press("BTN_OK");
            Host.Until(() => !Row(0).FindBelow(button)!.Active);
        }
        Assert.Equal("05h 59m", Row(0).FindBelow("TXT_SendCoolTime")!.Get<ZNLabel>()!.text);
        Host.LetPass(TimeSpan.FromHours(6));
        Host.Until(() => Row(0).FindBelow("BTN_HeartSend")!.Active, seconds: 70);

        Open<PopupWexaInvite>(() => Host.Press("BTN_WexaInvite"));
        for (var left = 4; left >= 0; left--)
        {
            var invited = Host.Find<WexaInviteItem>().txt_Name.text;
            Host.Press("TB_Invite", row: 0, "BTN_Invite");
            game.Agree();
            game.Agree();
            Host.Until(() => Host.Text("TXT_RemainCnt").Contains($"left: {left}"));
            Assert.DoesNotContain(invited, Host.Text("TB_Invite"));
        }
        Assert.False(Host.Find<WexaInviteItem>().btn_Invite.IsEnabled);
        Host.LetPass(TimeSpan.FromDays(1));
        Host.Until(() => Host.Find<WexaInviteItem>().btn_Invite.IsEnabled);
    }

    [Fact]
    public void ALoginThatFailsChangesNothing()
    {
        SocialKind.Of(LOGINTYPE.FACEBOOK)!.Use(new BrokenService());
        var player = GlobalDataManager.UserData.gameId;
        AccountLink.Begin(LOGINTYPE.FACEBOOK);
        Host.Advance(0.5f);
        Host.Press("BTN_OK");
        Host.Until(() => Host.Shows("TXT_Desc") && Host.Text("TXT_Desc").StartsWith("The login didn't work"));
        Host.Press("BTN_OK");
        Assert.Equal((player, LOGINTYPE.WEXA, "name:ann"), (GlobalDataManager.UserData.gameId, UIManager.instance.loginType, AccountValues.Read(UIManager.snsWexaIDPrefsKey)));
    }

    SceneObject Row(int index) => Host.Find<PopupFriendRank>().tb_Friends.GetCellList()[index];

    int Stage(int row) => int.Parse(Row(row).FindBelow("TXT_Score")!.Get<ZNLabel>()!.text);

    void Open<T>(Action open)
    {
        open();
        Host.Until(() => Host.Shows(typeof(T).Name));
        Host.Advance(0.5f);
    }

    sealed class BrokenService : ISocialService
    {
        public void SignIn(string token, Action<SocialAccount> signedIn, Action cancelled, Action failed) => failed();

        public void FindFriends(SocialAccount account, Action<List<SNSFriendInfo>> found, Action failed) => failed();

        public void Invite(SNSFriendInfo friend) { }
    }
}
