using System.Security.Cryptography;
using System.Text;

namespace Zuno.Engine;

/// <summary>The id that git gives a file of some content. It tells whether a copy is the same.</summary>
public static class BlobHash
{
    public static string Of(ReadOnlySpan<byte> content)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA1);
        hash.AppendData(Encoding.ASCII.GetBytes($"blob {content.Length}\0"));
        hash.AppendData(content);
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }
}
