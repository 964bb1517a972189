using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The friends who play too, by how far they are or by their stars. Players without a friend list see the ways to get one.</summary>
public sealed class PopupFriendRank : Popup
{
    public WindowTab tab_Stage, tab_Star;
    public SceneObject obj_List, obj_NoFriends, obj_SocialLogin, obj_TableShadow;
    public UITableView tb_Friends;
    public FriendRankItem obj_MyRank;
    public SceneObject btn_WexaInvite, btn_FacebookInvite;
    public GridLayout grid_Invites;

    RankFriendData myData = new();
    bool byStars;

    static List<RankFriendData> Friends => UIManager.instance.list_FriendRanking;

    public static void Ask() => Send<ToC_friendranking>(new ToS_friendranking(), static reply => PopupManager.instance.Open<PopupFriendRank>().Init(reply));

    public void Init(ToC_friendranking reply)
    {
        myData = reply.me ?? new();
        Friends.Clear();
        Friends.AddRange(reply.friends ?? []);
        var login = UIManager.instance.loginType;
        var hasFriends = SocialKind.Of(login) is { KnowsFriends: true };
        obj_List.Active = hasFriends;
        obj_NoFriends.Active = obj_SocialLogin.Active = !hasFriends;
        btn_WexaInvite.Active = login == LOGINTYPE.WEXA;
        btn_FacebookInvite.Active = login == LOGINTYPE.FACEBOOK;
        grid_Invites.Reposition();
        SetRanking(stars: false);
    }

    public void Clicked_Stage() => Turn(stars: false);

    public void Clicked_Star() => Turn(stars: true);

    public void OnUpdateCellItemAtIndex(int index, SceneObject cell) => cell.Get<FriendRankItem>()!.Set_Friend(index, Friends[index], byStars);

    public void Clicked_WexaLogin() => AccountLink.Begin(LOGINTYPE.WEXA);

    public void Clicked_FaceBookLogin() => AccountLink.Begin(LOGINTYPE.FACEBOOK);

    public void Clicked_WexaInvite() => PopupWexaInvite.Ask();

    public void Clicked_FacebookInvite() => PopupWexaInvite.Ask();

    public void Clicked_ShareInvite() => GameLink.Share();

    public override void onPopupClose(bool byBackKey)
    {
        Friends.Clear();
        tb_Friends.SetCellCount(0);
    }

    void Turn(bool stars)
    {
        if (stars != byStars)
            SetRanking(stars);
    }

    void SetRanking(bool stars)
    {
        byStars = stars;
        tab_Stage.Choose(!stars);
        tab_Star.Choose(stars);
        if (!obj_List.Active)
        {
            obj_MyRank.Set_Friend(0, myData, byStars);
            return;
        }
        Friends.Sort(Compare);
        tb_Friends.SetCellCount(Friends.Count);
        tb_Friends.m_scrollView.ResetPosition();
        obj_TableShadow.Active = Friends.Count > 0;
    }

    /// <summary>Of two who are equally far, the one who was there first stands higher.</summary>
    int Compare(RankFriendData one, RankFriendData other) =>
        byStars && one.star != other.star ? other.star.CompareTo(one.star)
        : one.maxStage != other.maxStage ? other.maxStage.CompareTo(one.maxStage)
        : one.firstClearTime.CompareTo(other.firstClearTime);
}
