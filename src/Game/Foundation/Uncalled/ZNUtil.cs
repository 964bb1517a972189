using System.Text;
using System.Text.Json;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Keeps whole objects in the player's preferences.</summary>
public static class ZNUtil
{
    public static void storeClass(string key, object value) =>
        World.Current.Services.Preferences.SetString(key, Encoding.UTF8.GetString(PacketJson.Write(value)));

    /// <summary>Null when there is none, or one of another shape.</summary>
    public static T? loadClass<T>(string key) where T : class
    {
        try
        {
            var stored = World.Current.Services.Preferences.GetString(key);
            return stored == "" ? null : PacketJson.Read<T>(Encoding.UTF8.GetBytes(stored));
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
