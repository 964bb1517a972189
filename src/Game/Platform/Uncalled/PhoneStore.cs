namespace Zuno.Game;

/// <summary>What only the store of a phone can do.</summary>
static class PhoneStore
{
    public static void RestorePurchases() =>
        Logger.Log("RestorePurchases FAIL. Not supported on this platform. Current = " + Environment.OSVersion.Platform);
}
