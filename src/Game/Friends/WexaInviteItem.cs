using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A friend who can be invited.</summary>
public sealed class WexaInviteItem : Component
{
    public ProfilePicture picture;
    public ZNLabel txt_Name;
    public ZNButton btn_Invite;

    SNSFriendInfo friend = new();
    Action<SNSFriendInfo, int>? invitedCallBack;

    /// <param name="canInvite">There are invitations left today.</param>
    /// <param name="invited">Gets the friend and how many invitations are left.</param>
    public void SetInfo(SNSFriendInfo friend, bool canInvite, Action<SNSFriendInfo, int> invited)
    {
        (this.friend, invitedCallBack) = (friend, invited);
        btn_Invite.IsEnabled = canInvite;
        txt_Name.SetLiteral(friend.name);
        picture.Show(friend.snsId, friend.url);
    }

    public void Clicked_Invite() => Message.Ask(SendFriendInviting, "POP_FRIENDSINVITE_CONFIRM");

    /// <summary>The friend hears of it once the server has counted it. Without an invitation left the row stays.</summary>
    void SendFriendInviting()
    {
        var invited = friend;
        this.Ask<ToC_friendinviting>(new ToS_friendinviting { userType = invited.userType, snsId = invited.snsId }, reply =>
        {
            if (reply.friend == null)
                return;
            SocialKind.Of((LOGINTYPE)invited.userType)?.Service.Invite(invited);
            if (reply.rewardFlag == 1)
                Message.Tell("POP_WEXA_INVITE_RWD");
            invitedCallBack?.Invoke(invited, reply.invitation?.rmnCount ?? 0);
        });
    }
}
