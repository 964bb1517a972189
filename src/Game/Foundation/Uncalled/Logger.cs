namespace Zuno.Game;

/// <summary>More ways to write something down.</summary>
public sealed partial class Logger
{
    public static void LogFormat(string format, params object?[] arguments) => Log(StringHelper.Format(format, arguments));

    public static void LogWarningFormat(string format, params object?[] arguments) => LogWarning(StringHelper.Format(format, arguments));

    public static void LogErrorFormat(string format, params object?[] arguments) => LogError(StringHelper.Format(format, arguments));

    public static void LogAssertion(object message) => Write(Level.Assert, message);

    public static void LogAssertionFormat(string format, params object?[] arguments) => LogAssertion(StringHelper.Format(format, arguments));

    public static void LogException(Exception exception) => Write(Level.Exception, exception);
}
