using System.Globalization;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The finished jigsaw, with the day on which the player saw it first.</summary>
public sealed class PopupWave2Complete : Popup
{
    public SpriteView img_Clear;
    public ZNLabel txt_Date;

    static string DateKey => GlobalDataManager.UserData.KeyOf("Wave2CompleteDate");

    static Preferences Preferences => World.Current.Services.Preferences;

    /// <summary>A new picture will have a day of its own.</summary>
    public static void ForgetDate() => Preferences.SetString(DateKey, "");

    public void Init(BundlePath skin)
    {
        SoundManager.instance.PlaySound("fanfare_event_result2");
        SoundManager.instance.PlaySound("game_mission_clear_firework");
        skin.Dress(img_Clear, "wave2_clear_img", makePixelPerfect: true);
        if (Preferences.GetString(DateKey) == "")
            Preferences.SetString(DateKey, World.Time.UtcNow.ToLocalTime().ToString("yyyy.MM.dd", CultureInfo.InvariantCulture));
        txt_Date.SetKey("WE2_COMPLETE_DATE", Preferences.GetString(DateKey));
    }

    public void Clicked_OK() => Close();
}
