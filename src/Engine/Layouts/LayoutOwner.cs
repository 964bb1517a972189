using System.Reflection;

namespace Zuno.Engine;

/// <summary>A component that takes fields and clicks from the elements below it. What its class lacks goes to the next one above.
/// Where a draft stands on the way up, it would have taken them: then there is no taker yet.</summary>
sealed record LayoutOwner(Component Component, LayoutOwner? Above)
{
    /// <summary>The nearest one with the method that a click names; null when the method waits for its class.</summary>
    public Component? WithHandler(string handler)
    {
        var method = handler.Split('(')[0];
        return Find(owner => NamedMethods.Find(owner.GetType(), method) != null, $"method '{method}'");
    }

    /// <summary>The nearest one with such a field; null when the field waits for its class.</summary>
    public Component? WithField(string name) =>
        Find(owner => LayoutMembers.FindField(owner.GetType(), name) != null, $"field '{name}'");

    Component? Find(Func<Component, bool> takes, string wanted)
    {
        for (var at = this; at != null; at = at.Above)
        {
            if (at.Component is Draft)
                return null;
            if (takes(at.Component))
                return at.Component;
        }
        throw new FormatException($"{Component.GetType().Name} has no {wanted}");
    }
}
