using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Zuno.Engine;

/// <summary>State of a component that its copy must not share: gives the copy its own.</summary>
public interface ICopied
{
    object Copy(Copier copier);
}

/// <summary>Marks a field that a copy begins with empty.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;

/// <summary>Copies objects with all below them. References between the copied objects point to the copies, all others stay.</summary>
public sealed class Copier
{
    static readonly Func<object, object> MemberwiseCopy =
        typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();

    static readonly ConcurrentDictionary<Type, FieldInfo[]> references = new();

    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

    readonly Func<Component, bool>? wanted;
    readonly Func<SceneObject, bool>? wantedBelow;

    Copier(Func<Component, bool>? wanted, Func<SceneObject, bool>? wantedBelow) => (this.wanted, this.wantedBelow) = (wanted, wantedBelow);

    /// <summary>A copy that is in no world yet. Its components begin their lives anew.</summary>
    /// <param name="wanted">Leaves out all other components.</param>
    /// <param name="wantedBelow">Leaves out all other objects below the original, with what lies below them.</param>
    public static SceneObject Copy(SceneObject original, Func<Component, bool>? wanted = null, Func<SceneObject, bool>? wantedBelow = null)
    {
        var copier = new Copier(wanted, wantedBelow);
        var copy = copier.CopyTree(original);
        foreach (var (from, to) in copier.copies.ToArray())
        {
            if (from is Component)
                copier.Redirect(to);
        }
        return copy;
    }

    /// <summary>What stands in the copy for something that the original refers to.</summary>
    public object? Map(object? value)
    {
        if (value == null)
            return null;
        if (copies.TryGetValue(value, out var known))
            return known;
        switch (value)
        {
            case Component or SceneObject or string or Type:
                return value;
            case Routine:
                return null;
            case ICopied own:
                return copies[value] = own.Copy(this);
            case Delegate calls:
                return Redirect(calls);
            case Array { Rank: 1 } array when !array.GetType().GetElementType()!.IsPrimitive:
                var newArray = (Array)array.Clone();
                copies[value] = newArray;
                for (var i = 0; i < newArray.Length; i++)
                    newArray.SetValue(Map(newArray.GetValue(i)), i);
                return newArray;
            case Array array:
                return array.Clone();
            case IList list when IsCollection(list, typeof(List<>)):
                var newList = (IList)Activator.CreateInstance(list.GetType())!;
                copies[value] = newList;
                foreach (var item in list)
                    newList.Add(Map(item));
                return newList;
            case IDictionary map when IsCollection(map, typeof(Dictionary<,>)):
                var newMap = (IDictionary)Activator.CreateInstance(map.GetType())!;
                copies[value] = newMap;
                foreach (DictionaryEntry pair in map)
                    newMap.Add(Map(pair.Key)!, Map(pair.Value));
                return newMap;
            default:
                return value;
        }
    }

    SceneObject CopyTree(SceneObject original)
    {
        var copy = new SceneObject(original.Name)
        {
            Active = original.Active,
            Alpha = original.Alpha,
            Layer = original.Layer,
            Position = original.Position,
            Scale = original.Scale,
            Rotation = original.Rotation,
        };
        copies[original] = copy;
        foreach (var component in original.Components)
        {
            if (wanted != null && !wanted(component))
                continue;
            var newComponent = (Component)MemberwiseCopy(component);
            copies[component] = newComponent;
            copy.Add(newComponent);
        }
        foreach (var child in original.Children)
        {
            if (wantedBelow == null || wantedBelow(child))
                CopyTree(child).SetParent(copy);
        }
        return copy;
    }

    void Redirect(object holder)
    {
        foreach (var field in references.GetOrAdd(holder.GetType(), FindReferences))
        {
            var old = field.GetValue(holder);
            if (old == null)
                continue;
            var now = field.IsDefined(typeof(NotCopiedAttribute)) ? null : Map(old);
            if (field.IsInitOnly && ReferenceEquals(old, now) && old is not (Component or SceneObject or Delegate or ICopied or Type))
                now = CopyOwn(old);
            if (!ReferenceEquals(old, now))
                field.SetValue(holder, now);
        }
    }

    /// <summary>An object that a component made for itself and keeps for good.</summary>
    object CopyOwn(object state)
    {
        var copy = copies[state] = MemberwiseCopy(state);
        Redirect(copy);
        return copy;
    }

    Delegate? Redirect(Delegate calls)
    {
        Delegate? redirected = null;
        foreach (var call in calls.GetInvocationList())
        {
            var target = Map(call.Target);
            redirected = Delegate.Combine(redirected, ReferenceEquals(target, call.Target) ? call : call.Method.CreateDelegate(call.GetType(), target));
        }
        return redirected;
    }

    static FieldInfo[] FindReferences(Type type)
    {
        var fields = new List<FieldInfo>();
        for (var at = type; at != null && at != typeof(Component); at = at.BaseType)
        {
            fields.AddRange(at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(field => !field.FieldType.IsValueType && field.FieldType != typeof(string)));
        }
        return [.. fields];
    }

    static bool IsCollection(object value, Type kind) => value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == kind;
}
