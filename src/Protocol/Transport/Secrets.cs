using System.Text.RegularExpressions;

namespace Zuno.Protocol;

/// <summary>Blanks what must not be kept or shown in the text of a packet: tokens, keys and receipts.</summary>
public static partial class Secrets
{
    public static string Blank(string packet) => SecretMembers().Replace(packet, "$1\"\"");

    [GeneratedRegex("""("(?:accessToken|snsAccessToken|token|hmacKey|mid|receipt)"\s*:\s*)"(?:[^"\\]|\\.)*"?""")]
    private static partial Regex SecretMembers();
}
