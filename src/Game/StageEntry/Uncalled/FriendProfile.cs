using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The friends who stand at a stage: one above the other, or side by side after a tap.</summary>
public sealed class FriendProfile : Component
{
    const float openMarginX = 58, ClosedStep = 8;

    static readonly Vector2 closedArea = new(76, 75), wholeMap = new(2000);
    static readonly Color ground = new(0.5177f, 0.5726f, 0.596f);

    public List<ProfileItem> list_Profile;
    public HitArea boxCollider;

    bool b_OpenFriends;
    int friendCount;

    /// <param name="stage">Its index; -1 for none.</param>
    public void SetProfilesForStage(int stage)
    {
        var friends = stage < 0 ? null : PlayState.Now.GetStageData(stage)?.friends;
        friendCount = Math.Min(friends?.Count ?? 0, list_Profile.Count);
        Object.Active = friendCount > 0;
        for (var i = 0; i < list_Profile.Count; i++)
        {
            list_Profile[i].Object.Active = i < friendCount;
            if (i < friendCount)
                list_Profile[i].SetProfile(friends![i].userType == 0 ? "" : friends[i].snsId, friends[i].userId == GlobalDataManager.UserData.userID, ground);
        }
        Show(open: false);
    }

    /// <summary>Shows or hides all but the first.</summary>
    public void SetVisibleFriendProfile(bool visible)
    {
        for (var i = 1; i < friendCount; i++)
            list_Profile[i].Object.Active = visible;
    }

    public void ClickedProfile() => Show(!b_OpenFriends);

    /// <summary>While they stand side by side, a tap anywhere puts them together again.</summary>
    void Show(bool open)
    {
        b_OpenFriends = open;
        boxCollider.Size = open ? wholeMap : closedArea;
        for (var i = 0; i < friendCount; i++)
        {
            list_Profile[i].Object.Position = new(open ? SlotOf(i) * openMarginX : i * ClosedStep, 0);
            list_Profile[i].ShowProfile(open || i == 0);
        }
    }

    /// <summary>The first friend stays in the middle, then the places on the left are filled, then those on the right.</summary>
    int SlotOf(int friend)
    {
        var left = (friendCount - 1) / 2;
        return friend == 0 ? 0 : friend <= left ? friend - left - 1 : friend - left;
    }
}
