using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Zuno.Protocol;

/// <summary>How packets are written and read: public fields by their exact names, and in replies nothing for what is absent.</summary>
public static class PacketJson
{
    public static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new RequestConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepTexts, LeaveOutWhatIsNotSent, WriteRequestsWhole, StampArrival, NoteItems } },
    };

    [ThreadStatic] static long arrival;
    [ThreadStatic] static List<ItemInfo>? items;

    public static byte[] Write(object packet) =>
        JsonSerializer.SerializeToUtf8Bytes(packet, packet.GetType(), Options);

    public static T Read<T>(ReadOnlySpan<byte> json) where T : class => (T)Read(json, typeof(T));

    /// <param name="arrivedAt">Unix time. What runs out keeps it as its <c>packetTime</c> or <c>updTime</c>, so that the seconds left can be counted at any later moment.</param>
    public static object Read(ReadOnlySpan<byte> json, Type type, long arrivedAt)
    {
        (arrival, items) = (arrivedAt, []);
        try
        {
            var packet = Read(json, type);
            if (packet is ToC_UBase reply)
                reply.toldItems = items;
            return packet;
        }
        finally
        {
            (arrival, items) = (0, null);
        }
    }

    public static object Read(ReadOnlySpan<byte> json, Type type) =>
        JsonSerializer.Deserialize(json, type, Options) ?? throw new JsonException($"null instead of a {type.Name}");

    /// <summary>The text of a member of the outermost object, or nothing when it has none of that name.</summary>
    public static ReadOnlyMemory<byte> Member(ReadOnlyMemory<byte> json, string name)
    {
        var reader = new Utf8JsonReader(json.Span);
        if (!reader.Read() || reader.TokenType != JsonTokenType.StartObject)
            throw new JsonException("an object is expected");

        ReadOnlyMemory<byte> found = default;
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            bool wanted = found.IsEmpty && reader.ValueTextEquals(name);
            reader.Read();
            int start = (int)reader.TokenStartIndex;
            reader.Skip();
            if (wanted)
                found = json[start..(int)reader.BytesConsumed];
        }
        return found;
    }

    /// <summary>Whether one of its lists has a null in it.</summary>
    public static bool HasGaps(ReadOnlySpan<byte> json)
    {
        var reader = new Utf8JsonReader(json);
        for (var before = JsonTokenType.None; reader.Read(); before = reader.TokenType)
            if (reader.TokenType == JsonTokenType.Null && before != JsonTokenType.PropertyName)
                return true;
        return false;
    }

    /// <summary>A text sent as null stays empty, so that no screen meets a missing text.</summary>
    static void KeepTexts(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
            if (member.PropertyType == typeof(string) && member.Set is { } set)
                member.Set = (packet, value) => set(packet, value ?? "");
    }

    static void LeaveOutWhatIsNotSent(JsonTypeInfo type)
    {
        if (!type.Type.IsAssignableTo(typeof(ToC_UBase)))
            return;
        foreach (var member in type.Properties)
            if (member.PropertyType == typeof(int))
                member.ShouldSerialize = (_, value) => value is not ToC_UBase.emptyValue;
    }

    /// <summary>A request has all its members, null where it says nothing: another maker's server may look for each.</summary>
    static void WriteRequestsWhole(JsonTypeInfo type)
    {
        if (!type.Type.IsAssignableTo(typeof(ToS_Base)))
            return;
        foreach (var member in type.Properties)
            member.ShouldSerialize = static (_, _) => true;
    }

    static void StampArrival(JsonTypeInfo type)
    {
        var own = type.OnDeserialized;
        if ((type.Type.GetField("packetTime") ?? type.Type.GetField("updTime") ?? type.Type.GetField("updtime")) is { } stamp && stamp.FieldType == typeof(long))
            type.OnDeserialized = record =>
            {
                own?.Invoke(record);
                if (arrival != 0)
                    stamp.SetValue(record, arrival);
            };
    }

    static void NoteItems(JsonTypeInfo type)
    {
        if (type.Type.IsAssignableTo(typeof(ItemInfo)))
            type.OnDeserialized = static item => items?.Add((ItemInfo)item);
    }

    /// <summary>Writes a request with all members of its own class wherever the base class is declared.</summary>
    sealed class RequestConverter : JsonConverter<ToS_Base>
    {
        public override bool CanConvert(Type type) => type == typeof(ToS_Base);

        public override void Write(Utf8JsonWriter writer, ToS_Base value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, value, value.GetType(), options);

        public override ToS_Base Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            throw new NotSupportedException("Read the request by its operation.");
    }
}
