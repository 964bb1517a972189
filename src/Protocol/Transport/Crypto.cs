using System.Security.Cryptography;
using System.Text;

namespace Zuno.Protocol;

/// <summary>Signs requests. Client and server compute the same signature over the very bytes that travel.</summary>
public static class Crypto
{
    public static byte[] HashHMAC(string ent, byte[] key) => HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(ent));

    /// <summary>The signature header: the body followed by the timestamp's digits, hashed under the login's key.</summary>
    public static string Signature(ReadOnlySpan<byte> body, string timestamp, byte[] key)
    {
        byte[] text = [.. body, .. Encoding.UTF8.GetBytes(timestamp)];
        return Convert.ToBase64String(HMACSHA256.HashData(key, text));
    }
}
