using System.Collections;
using System.Reflection;
using System.Text.Json;
using Zuno.Protocol;

namespace Zuno.Server.Tests;

/// <summary>Makes requests by chance: of numbers and texts that make no sense, and of what the server itself has told under the same name.</summary>
sealed class StrangeRequests(Random random)
{
    static readonly int[] numbers = [0, 1, 1, 2, 3, 5, 9, 17, 18, 49, 50, 99, -1, -2, 1_000_000, int.MaxValue, int.MinValue];
    static readonly string?[] texts = [null, "", "RUBY", "COIN", "CHAR", "AD", "{0}", "\u0000", new('x', 5000)];

    readonly Dictionary<string, List<JsonElement>> told = [];

    public ToS_UBase Next(Type type) => (ToS_UBase)Make(type, "")!;

    /// <summary>Remembers every number and text of a reply.</summary>
    public void Learn(byte[] reply) => Learn("", JsonDocument.Parse(reply).RootElement);

    void Learn(string name, JsonElement value)
    {
        switch (value.ValueKind)
        {
            case JsonValueKind.Object:
                foreach (var member in value.EnumerateObject())
                    Learn(member.Name, member.Value);
                break;
            case JsonValueKind.Array:
                foreach (var item in value.EnumerateArray())
                    Learn(name, item);
                break;
            case JsonValueKind.Number or JsonValueKind.String:
                if (!told.TryGetValue(name, out var values))
                    told.Add(name, values = []);
                values.Add(value);
                break;
        }
    }

    object? Make(Type type, string name)
    {
        if (type == typeof(bool))
            return random.Next(2) == 0;
        if (type == typeof(string))
            return Told(name, JsonValueKind.String) is { } text ? text.GetString() : texts[random.Next(texts.Length)];
        if (type.IsValueType)
            return Convert.ChangeType(Told(name, JsonValueKind.Number) is { } number && number.TryGetInt32(out var known) ? known : numbers[random.Next(numbers.Length)], type);
        if (name != "" && random.Next(6) == 0)
            return null;
        if (type.GetElementType() is { } part)
        {
            var parts = Array.CreateInstance(part, random.Next(4));
            for (var i = 0; i < parts.Length; i++)
                parts.SetValue(Make(part, name), i);
            return parts;
        }
        var made = Activator.CreateInstance(type)!;
        if (made is IList list)
            for (var items = random.Next(4); items > 0; items--)
                list.Add(Make(type.GenericTypeArguments[0], name));
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (random.Next(8) != 0)
                field.SetValue(made, Make(field.FieldType, field.Name));
        return made;
    }

    /// <summary>Mostly something of this name, at times something of any other.</summary>
    JsonElement? Told(string name, JsonValueKind kind)
    {
        if (told.Count == 0 || random.Next(4) == 0)
            return null;
        var values = random.Next(4) == 0 ? told.Values.ElementAt(random.Next(told.Count)) : told.GetValueOrDefault(name);
        return values?[random.Next(values.Count)] is { } value && value.ValueKind == kind ? value : null;
    }
}
