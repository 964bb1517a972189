using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Which decorations the player hasn't met in a shop yet.</summary>
static class NewDecorations
{
    const string New = "new", Old = "old";

    static Preferences Preferences => World.Current.Services.Preferences;

    public static bool IsNew(string decoCode) => Preferences.GetString(GlobalDataManager.UserData.KeyOf(decoCode), New) == New;

    public static void MarkOld(string decoCode) => Preferences.SetString(GlobalDataManager.UserData.KeyOf(decoCode), Old);

    /// <summary>Whether an area of a room could get something that the player hasn't seen.</summary>
    public static bool WaitFor(int roomId, int areaId)
    {
        foreach (var row in MasterData.instance.GetRoomDecorations(roomId, areaId))
        {
            if (IsNew(row.decocode))
                return true;
        }
        return false;
    }
}
