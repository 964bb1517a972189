using System.Reflection;

namespace Zuno.Engine;

/// <summary>Finds and calls methods by name, for messages, timed calls and the handlers that layouts name.</summary>
public static class NamedMethods
{
    const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly System.Collections.Concurrent.ConcurrentDictionary<(Type, string), MethodInfo?> found = new();

    /// <summary>The method of this name with the fewest arguments, looked for in the class and those that it derives from.</summary>
    public static MethodInfo? Find(Type type, string name) => found.GetOrAdd((type, name), static key =>
    {
        for (var type = key.Item1; type != null; type = type.BaseType)
        {
            var method = type.GetMethods(Members | BindingFlags.DeclaredOnly)
                .Where(method => method.Name == key.Item2)
                .MinBy(method => method.GetParameters().Length);
            if (method != null)
                return method;
        }
        return null;
    });

    /// <summary>Calls it, with the argument when the method takes one. One that needs others counts as no receiver.</summary>
    public static bool TryCall(object target, string name, object? argument = null)
    {
        var method = Find(target.GetType(), name);
        if (method == null)
            return false;
        var parameters = method.GetParameters();
        if (parameters.Length > 1 || parameters.Length == 1 && argument != null && !parameters[0].ParameterType.IsInstanceOfType(argument))
            return false;
        method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, parameters.Length == 0 ? null : [argument], null);
        return true;
    }
}
