using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Takes a picture of the room. It is saved among the player's pictures; nothing is sent.</summary>
public sealed class PopupRoomShare : Popup
{
    public SceneObject m_topUIObj, obj_Flash;

    const float FlashSeconds = 0.5f;

    Routine? m_shotCor;

    static PanelRoom Panel => PanelRoom.instance;

    public void Init()
    {
        m_topUIObj.Active = true;
        Panel.ShowUI(false);
    }

    public void Clicked_Share()
    {
        if (m_shotCor is not { Running: true })
            StartRoutine(ref m_shotCor, TakePicture());
    }

    public override void onPopupClose(bool byBackKey) => Panel.ShowUI(true);

    IEnumerator<Wait> TakePicture()
    {
        using var guard = HoldFrontGuard();
        var services = World.Services;
        var name = TimeZoneInfo.ConvertTime(World.Time.UtcNow, services.TimeZone).ToString("yyyy-MM-dd-HHmmss");
        var file = Path.Combine(services.PicturesFolder, name + ".png");
        bool? isSaved = null;
        m_topUIObj.Active = false;
        services.SavePicture(file, saved => isSaved = saved);
        yield return Wait.Until(() => isSaved != null);
        m_topUIObj.Active = true;
        if (isSaved != true)
        {
            Message.Tell("HOME_PICTURE_FAILED");
            yield break;
        }
        SoundManager.instance.PlaySound("photo");
        obj_Flash.ShowAnew();
        yield return Wait.Seconds(FlashSeconds);
        Message.Ask(() => services.ShowFile(file), "HOME_PICTURE_SAVED", services.PicturesFolder);
    }
}
