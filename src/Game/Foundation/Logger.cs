using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Writes errors into files in the player's folder, and everything to the engine's log in builds for testers.</summary>
public sealed class Logger : Singleton<Logger>
{
    const string errorFileName = "ErrorLog.txt";
    const string exceptionFileName = "ExceptionLog.txt";

    /// <summary>Builds that write to the engine's log, where an error ends the game.</summary>
    static readonly string[] testBuilds = ["DEV_ALPHA", "DEV_BETA", "RC"];

    bool consoleLogging;

    public static void initLogger() => instance.consoleLogging = Array.IndexOf(testBuilds, ZNBuildHelper.buildType) >= 0;

    public static void Log(object message)
    {
        if (instance.consoleLogging)
            Engine.Log.Info(message.ToString()!);
    }

    public static void LogWarning(object message)
    {
        if (instance.consoleLogging)
            Engine.Log.Warning(message.ToString()!);
    }

    public static void LogError(object message)
    {
        if (instance.consoleLogging)
            Engine.Log.Error(message.ToString()!);
        instance.Append(errorFileName, $"{message}\n{Environment.StackTrace}");
    }

    public static void LogErrorFormat(string format, params object?[] arguments) => LogError(StringHelper.Format(format, arguments));

    protected override void OnCreated()
    {
        base.OnCreated();
        Engine.Log.Received += HandleLog;
        NetworkManager.instance.onRequestError += onRequestError;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Engine.Log.Received -= HandleLog;
    }

    /// <summary>Keeps every exception that the engine caught.</summary>
    void HandleLog(LogLevel level, string message, string stack)
    {
        if (level == LogLevel.Exception)
            Append(exceptionFileName, $"{message}\n{stack}");
    }

    void onRequestError(FailedRequest failed) => Append(errorFileName,
        $"packet : {failed.Request.GetType().Name}\r\nerror reason : {failed.Reason}\r\nerrorData : {failed.Text}");

    void Append(string file, string text)
    {
        try
        {
            File.AppendAllText(Path.Combine(World.Services.DataFolder, file), text + Environment.NewLine);
        }
        catch (IOException)
        {
            // A full disk must not end the game for want of a log line.
        }
    }
}
