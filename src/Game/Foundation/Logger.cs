using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Writes errors into files in the player's folder, and everything to the engine's log in builds for testers.</summary>
public sealed partial class Logger : Singleton<Logger>
{
    /// <summary>The file of each level that is kept; the others go to the engine's log alone.</summary>
    static readonly Dictionary<Level, string> files = new() { [Level.Error] = "ErrorLog.txt", [Level.Exception] = "ExceptionLog.txt" };

    /// <summary>Builds that write to the engine's log, where an error ends the game.</summary>
    static readonly string[] testBuilds = ["DEV_ALPHA", "DEV_BETA", "RC"];

    /// <summary>A full file makes room for a new one and is kept until that one is full, too.</summary>
    const int MaxBytes = 1 << 20;

    bool consoleLogging;

    public enum Level { Error, Assert, Warning, Log, Exception }

    /// <summary>From now on exceptions and failed requests are written down too.</summary>
    public static void initLogger() => instance.consoleLogging = Array.IndexOf(testBuilds, ZNBuildHelper.buildType) >= 0;

    public static void Log(object message) => Write(Level.Log, message);

    public static void LogWarning(object message) => Write(Level.Warning, message);

    public static void LogError(object message) => Write(Level.Error, message);

    /// <summary>Adds a text to the file of its level, if that has one.</summary>
    public static void LogToFile(Level level, string text)
    {
        if (!files.TryGetValue(level, out var file))
            return;
        try
        {
            var path = Path.Combine(World.Current.Services.DataFolder, file);
            if (new FileInfo(path) is { Exists: true, Length: > MaxBytes })
                File.Move(path, path + ".old", overwrite: true);
            File.AppendAllText(path, text + Environment.NewLine);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A full disk must not end the game for want of a log line.
        }
    }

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

    static void Write(Level level, object message)
    {
        if (instance.consoleLogging)
            WriteToConsole(level, message);
        else if (level == Level.Error)
            Engine.Log.Warning($"{message}"); // shows in the terminal and ends nothing
        if (files.ContainsKey(level))
            LogToFile(level, $"{message}\n{Environment.StackTrace}");
    }

    static void WriteToConsole(Level level, object message)
    {
        switch (level)
        {
            case Level.Log:
                Engine.Log.Info(message.ToString()!);
                break;
            case Level.Warning:
                Engine.Log.Warning(message.ToString()!);
                break;
            case Level.Error:
                Engine.Log.Error(message.ToString()!);
                break;
            case Level.Exception:
                Engine.Log.Exception((Exception)message);
                break;
        }
    }

    /// <summary>Keeps every exception that the engine caught.</summary>
    static void HandleLog(LogLevel level, string message, string stack)
    {
        if (level == LogLevel.Exception)
            LogToFile(Level.Exception, $"{message}\n{stack}");
    }

    static void onRequestError(FailedRequest failed) => LogToFile(Level.Error,
        $"packet : {failed.Request.GetType().Name}\r\nerror reason : {failed.Reason}\r\nerrorData : {failed.Text}\n{Environment.StackTrace}");
}
