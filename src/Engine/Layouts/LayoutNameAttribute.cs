namespace Zuno.Engine;

/// <summary>The attribute by which layouts set this member, where its own name would read badly.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field | AttributeTargets.Event)]
public sealed class LayoutNameAttribute(string name) : Attribute
{
    public string Name => name;
}
