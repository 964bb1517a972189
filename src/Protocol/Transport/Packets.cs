namespace Zuno.Protocol;

/// <summary>Ties an operation's name to its classes: "stageinfo" is <c>ToS_stageinfo</c> and <c>ToC_stageinfo</c>.</summary>
public static class Packets
{
    /// <summary>The operation of a request or a reply.</summary>
    public static string parsePacketName(object packet)
    {
        var name = packet.GetType().Name;
        return name[(name.IndexOf('_') + 1)..];
    }

    public static Type? RequestType(string operation) => Find("ToS_" + operation);

    public static Type? ReplyType(string operation) => Find("ToC_" + operation);

    static Type? Find(string name) => typeof(Packets).Assembly.GetType($"{typeof(Packets).Namespace}.{name}");
}
