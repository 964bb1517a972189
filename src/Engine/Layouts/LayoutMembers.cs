using System.Collections.Concurrent;
using System.Reflection;

namespace Zuno.Engine;

/// <summary>Finds the members of components that layouts set.</summary>
static class LayoutMembers
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<(Type, string), MemberInfo?> found = new();
    static readonly ConcurrentDictionary<Type, FieldInfo[]> required = new();

    /// <summary>A public property, field or event by its layout name or its own name in any case.</summary>
    public static MemberInfo? Find(Type type, string name) => found.GetOrAdd((type, name), static key =>
    {
        var (type, name) = key;
        var members = type.GetMembers(BindingFlags.Instance | BindingFlags.Public)
            .Where(member => member is PropertyInfo { CanWrite: true } or PropertyInfo { PropertyType.IsGenericType: true } or FieldInfo or EventInfo).ToList();
        return members.Find(member => member.GetCustomAttribute<LayoutNameAttribute>()?.Name == name)
            ?? members.Find(member => member.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
    });

    public static FieldInfo? FindField(Type type, string name)
    {
        for (var at = type; at != null; at = at.BaseType)
        {
            if (at.GetField(name, Own) is { } field)
                return field;
        }
        return null;
    }

    public static FieldInfo[] Required(Type type) => required.GetOrAdd(type, static type =>
    {
        var nullability = new NullabilityInfoContext();
        return [.. type.GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Where(field => field.FieldType == typeof(SceneObject) || field.FieldType.IsSubclassOf(typeof(Component)))
            .Where(field => nullability.Create(field).WriteState == NullabilityState.NotNull)];
    });
}
