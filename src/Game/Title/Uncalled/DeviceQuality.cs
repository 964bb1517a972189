namespace Zuno.Game;

/// <summary>A guess at which pictures suit a device, before the player chooses.</summary>
static class DeviceQuality
{
    const long EnoughMemory = 2048L << 20;

    public static bool checkMemoryAmount => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes > EnoughMemory;

    /// <summary>Networks are fast there.</summary>
    public static bool isHighQuility(string country) => country is "KR" or "JP" or "TW";
}
