using Zuno.Engine;

namespace Zuno.Game;

/// <summary>How many pictures a second the game draws. Half as many spare the battery.</summary>
static class PicturePace
{
    const string Preference = "SaveBattery";
    const int Usual = 60, Saving = 30;

    static Preferences Preferences => World.Current.Services.Preferences;

    public static bool SavesBattery => Preferences.GetInt(Preference) == 1;

    public static void SaveBattery(bool saves)
    {
        Preferences.SetInt(Preference, saves ? 1 : 0);
        Apply();
    }

    /// <summary>Takes the player's choice over.</summary>
    public static void Apply() => World.Current.Time.FrameRate = SavesBattery ? Saving : Usual;
}
