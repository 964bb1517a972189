using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The settings of this build, and the addresses that the gateway tells.</summary>
public sealed class ZNBuildHelper
{
    const string ErrorReportPath = "/real/api/exception";

    string gateway = "";
    string server = "";
    string infoFile = "";
    string dataLoader = "";
    string build = "REAL";
    bool highResolution = true;
    bool localAssets;
    bool otherServer;

    static ZNBuildHelper Current => World.Current.State<ZNBuildHelper>();

    /// <summary>Where a run asks first; the program sets it before the title.</summary>
    public static ref string gatewayUrl => ref Current.gateway;

    /// <summary>The game server; empty until the gateway has answered.</summary>
    public static ref string serverUrl => ref Current.server;

    /// <summary>The file list's path below <see cref="dataLoaderUrl"/>.</summary>
    public static ref string infoFilePath => ref Current.infoFile;

    public static ref string dataLoaderUrl => ref Current.dataLoader;

    /// <summary>The player named a server, which may be another maker's.</summary>
    public static ref bool isOtherServer => ref Current.otherServer;

    /// <summary>"REAL" for players; "DEV_ALPHA", "DEV_BETA" and "RC" write their log to the console.</summary>
    public static ref string buildType => ref Current.build;

    public static ref bool b_HighFlag => ref Current.highResolution;

    /// <summary>Built-in resources take the place of the downloaded bundles.</summary>
    public static ref bool b_UsingLocalAsset => ref Current.localAssets;

    /// <summary>The service that takes error reports, on the host of the gateway; null without a gateway.</summary>
    public static Uri? ErrorReportUrl => Http.WebAddress(gatewayUrl) is { } address ? new Uri(address, ErrorReportPath) : null;

    /// <summary>A page for players, on the host of the gateway; null without a gateway.</summary>
    public static Uri? HelpPage(string path) => Http.WebAddress(gatewayUrl) is { } address ? new Uri(address, "/" + path) : null;

    /// <summary>Only developers see the lobby's button for test stages.</summary>
    public static void setupTestmapBtn(SceneObject button) => button.Active = buildType != "REAL";

    /// <summary>Leaves the test mode at the end of a stage.</summary>
    /// <returns>Whether it was a test, of which the server knows nothing; players' stages end normally.</returns>
    public static bool TestGameEnd()
    {
        var wasTest = PlayState.Now.isTestMode;
        PlayState.Now.isTestMode = false;
        return wasTest;
    }
}
