using System.Buffers;
using System.Text;
using System.Text.Json;

namespace Zuno.Game;

/// <summary>Takes tokens, keys and receipts out of packets before anybody keeps or reports them.</summary>
static class Secrets
{
    static readonly byte[][] members =
        [.. new[] { "accessToken", "hmacKey", "mid", "receipt", "snsAccessToken", "token" }.Select(Encoding.UTF8.GetBytes)];

    /// <summary>The packet's text with those values emptied; nothing when it can't be read.</summary>
    public static string Blank(ReadOnlySpan<byte> json)
    {
        var blanked = new ArrayBufferWriter<byte>(json.Length + 1);
        var reader = new Utf8JsonReader(json);
        var copied = 0;
        try
        {
            while (reader.Read())
            {
                if (reader.TokenType != JsonTokenType.PropertyName || !IsSecret(reader))
                    continue;
                reader.Read();
                blanked.Write(json[copied..(int)reader.TokenStartIndex]);
                blanked.Write("\"\""u8);
                reader.Skip();
                copied = (int)reader.BytesConsumed;
            }
        }
        catch (JsonException)
        {
            return "";
        }
        blanked.Write(json[copied..]);
        return Encoding.UTF8.GetString(blanked.WrittenSpan);
    }

    static bool IsSecret(in Utf8JsonReader member)
    {
        foreach (var name in members)
        {
            if (member.ValueTextEquals(name))
                return true;
        }
        return false;
    }
}
