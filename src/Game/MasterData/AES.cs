using System.Security.Cryptography;
using System.Text;

namespace Zuno.Game;

/// <summary>The cipher of stored data files and account values: AES-256 in CBC mode.</summary>
public static class AES
{
    // The same for every build that must read what an earlier one stored.
    static readonly byte[] initialVector = "zunodrawsin1line"u8.ToArray();

    /// <param name="key">32 letters.</param>
    /// <returns>Base64.</returns>
    public static string AESEncrypt256(string Input, string key)
    {
        var plain = Encoding.UTF8.GetBytes(Input);
        return Convert.ToBase64String(AESEncrypt256(plain, plain.Length, key));
    }

    /// <summary>Encrypts the first bytes of the input.</summary>
    public static byte[] AESEncrypt256(byte[] input, int length, string key)
    {
        using var aes = Create(key);
        return aes.EncryptCbc(input.AsSpan(0, length), initialVector);
    }

    /// <param name="Input">Base64.</param>
    /// <param name="key">32 letters.</param>
    public static string AESDecrypt256(string Input, string key)
    {
        var secret = Convert.FromBase64String(Input);
        return Encoding.UTF8.GetString(AESDecrypt256(secret, secret.Length, key));
    }

    /// <summary>Decrypts the first bytes of the input.</summary>
    public static byte[] AESDecrypt256(byte[] input, int length, string key)
    {
        using var aes = Create(key);
        return aes.DecryptCbc(input.AsSpan(0, length), initialVector);
    }

    static Aes Create(string key)
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key);
        return aes;
    }
}
