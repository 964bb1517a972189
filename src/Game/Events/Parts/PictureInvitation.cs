using Zuno.Engine;

namespace Zuno.Game;

/// <summary>An invitation with a picture of the event's skin, and a friend who will be there.</summary>
public abstract class PictureInvitation : Invitation
{
    public SpriteView img_Join, img_TimeBg;
    public FigureView friend;
    public ZNLabel txt_Title;

    /// <param name="skin">Has the picture and "time_bg".</param>
    /// <param name="friendCode">Such as "C_QD01_002".</param>
    /// <param name="outline">Of the title and the time, such as "#A01F5CFF"; without one, they keep theirs.</param>
    protected void Dress(BundlePath skin, string picture, string? friendCode, string? outline, string timeGround = "time_bg")
    {
        skin.Dress(img_Join, picture, makePixelPerfect: true);
        skin.Dress(img_TimeBg, timeGround);
        if (friendCode != null)
            GOHelper.SetCharacter(friend, friendCode);
        if (outline != null)
            txt_Title.Outline = txt_Time.Outline = GOHelper.ConverterStrintToColor(outline);
    }
}
