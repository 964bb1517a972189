using System.Reflection;

namespace Zuno.Engine;

/// <summary>A component that takes fields and clicks from the elements below it. What its class lacks goes to the next one above.</summary>
sealed record LayoutOwner(Component Component, LayoutOwner? Above)
{
    public bool Drafted => Component is LayoutLoader.Draft || Above is { Drafted: true };

    /// <summary>The nearest one with the method that a click names.</summary>
    public Component WithHandler(string handler)
    {
        var method = handler.Split('(')[0];
        for (var at = this; at != null; at = at.Above)
        {
            if (NamedMethods.Find(at.Component.GetType(), method) != null)
                return at.Component;
        }
        throw new FormatException($"{Component.GetType().Name} has no method '{method}'");
    }

    public (Component Component, FieldInfo Field) WithField(string name)
    {
        for (var at = this; at != null; at = at.Above)
        {
            if (LayoutMembers.FindField(at.Component.GetType(), name) is { } field)
                return (at.Component, field);
        }
        throw new FormatException($"{Component.GetType().Name} has no field '{name}'");
    }
}
