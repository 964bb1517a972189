namespace Zuno.Engine;

public enum LogLevel { Info, Warning, Error, Exception }

/// <summary>The engine's log. An error or exception here ends the game with a message, so they are for what really can't go on.</summary>
public static class Log
{
    [ThreadStatic] static Action<LogLevel, string, string>? received;

    /// <summary>Gets every line, errors with their stack trace, on the thread that runs the game.</summary>
    public static event Action<LogLevel, string, string> Received
    {
        add => received += value;
        remove => received -= value;
    }

    public static void Info(string text) => Write(LogLevel.Info, text, "");

    public static void Warning(string text) => Write(LogLevel.Warning, text, "");

    public static void Error(string text) => Write(LogLevel.Error, text, Environment.StackTrace);

    public static void Exception(Exception error) => Write(LogLevel.Exception, $"{error.GetType().Name}: {error.Message}", error.StackTrace ?? "");

    /// <summary>Drops all receivers of this thread, so that its next world begins anew.</summary>
    internal static void Forget() => received = null;

    static void Write(LogLevel level, string text, string stack) => received?.Invoke(level, text, stack);
}
