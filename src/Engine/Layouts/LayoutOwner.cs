namespace Zuno.Engine;

/// <summary>A component that takes fields and clicks from the elements below it. What its class lacks goes to the next one above.</summary>
sealed record LayoutOwner(Component Component, LayoutOwner? Above)
{
    /// <summary>The nearest one with the method that a click names.</summary>
    public Component WithHandler(string handler)
    {
        var method = handler.Split('(')[0];
        return Find(owner => NamedMethods.Find(owner.GetType(), method) != null, $"method '{method}'");
    }

    /// <summary>The nearest one with such a field.</summary>
    public Component WithField(string name) =>
        Find(owner => LayoutMembers.FindField(owner.GetType(), name) != null, $"field '{name}'");

    Component Find(Func<Component, bool> takes, string wanted)
    {
        for (var at = this; at != null; at = at.Above)
        {
            if (takes(at.Component))
                return at.Component;
        }
        throw new FormatException($"{Component.GetType().Name} has no {wanted}");
    }
}
