using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The picture of the player or of a friend on a map. It can fold away.</summary>
public sealed class ProfileItem : Component
{
    static readonly Color myMask = new(0.9647f, 0.7137f, 0.1412f);

    public SceneObject obj_FrameMy, obj_FrameFriend;
    public SpriteView img_Mask;
    public ProfilePicture picture;

    string snsId = "";

    /// <param name="maskColor">The ground of a friend's picture.</param>
    public void SetProfile(string snsId, bool me, Color maskColor)
    {
        this.snsId = snsId;
        obj_FrameMy.Active = me;
        obj_FrameFriend.Active = !me;
        img_Mask.Color = me ? myMask : maskColor;
        ShowProfile(picture.Object.Active);
    }

    public void ShowProfile(bool visible)
    {
        picture.Object.Active = visible;
        if (visible && picture.Object.ActiveInHierarchy)
            picture.Show(snsId);
    }
}
