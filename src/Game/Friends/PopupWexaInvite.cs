using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Friends who don't play yet, to be invited one by one. There are a few invitations a day.</summary>
public sealed class PopupWexaInvite : Popup
{
    const int WholeDay = 86_399;

    public ZNLabel txt_RemainCnt, txt_RewardCnt;
    public UITableView tb_Invite;
    public SceneObject obj_TableShadow;

    List<SNSFriendInfo> list_Target = [];
    InviteRewardData invitation = new();
    Routine? corRemainCnt;

    public static void Ask() => Send<ToC_invitedfriends>(new ToS_invitedfriends(), static reply => PopupManager.instance.Open<PopupWexaInvite>().Init(reply));

    public void Init(ToC_invitedfriends reply)
    {
        txt_RewardCnt.SetLiteral("x1");
        invitation = reply.invitation ?? new();
        var invited = reply.friends ?? [];
        list_Target = UIManager.instance.list_SNSNoGameFriendInfo.FindAll(friend => !invited.Exists(other => (other.userType, other.snsId) == (friend.userType, friend.snsId)));
        tb_Invite.SetCellCount(list_Target.Count);
        tb_Invite.m_scrollView.ResetPosition();
        ShowShadow();
        this.Restart(ref corRemainCnt, CorRemainCnt());
    }

    public void OnUpdateTableview(int index, SceneObject cell) => cell.Get<WexaInviteItem>()!.SetInfo(list_Target[index], canInvite: invitation.rmnCount > 0, CallBackInvited);

    void CallBackInvited(SNSFriendInfo friend, int left)
    {
        invitation.rmnCount = left;
        var index = list_Target.IndexOf(friend);
        if (index < 0)
            return;
        list_Target.RemoveAt(index);
        tb_Invite.UpdateCellItemToRemove(index);
        if (left == 0)
            ShowRows();
        ShowShadow();
    }

    void ShowRows() => tb_Invite.UpdateCellItemAtRange(0, tb_Invite.loadCount);

    void ShowShadow() => obj_TableShadow.Active = list_Target.Count > 0;

    /// <summary>Counts down to the next day, which brings new invitations.</summary>
    IEnumerator<Wait> CorRemainCnt()
    {
        while (true)
        {
            var left = invitation.SecondsLeft;
            if (left <= 0)
            {
                (invitation.rmnCount, invitation.rmnTime, invitation.packetTime) = (invitation.maxCount, left = WholeDay, World.Time.UnixNow);
                ShowRows();
            }
            txt_RemainCnt.Format("POP_WEXA_INVITE_DESC", invitation.rmnCount, GOHelper.GetTimeString((int)left));
            yield return Wait.Seconds(1);
        }
    }
}
