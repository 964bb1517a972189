using System.Security.Cryptography;
using System.Text;

namespace Zuno.Game;

/// <summary>The cipher of stored data files: AES-256 in CBC mode.</summary>
public static class AES
{
    const int KeyBytes = 32, VectorBytes = 16;
    const int KeyRounds = 100_000;

    static byte[] InitialVector => Encoding.UTF8.GetBytes(BuildSettings.Current.dataFileVector);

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
        return aes.EncryptCbc(input.AsSpan(0, length), InitialVector);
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
        return aes.DecryptCbc(input.AsSpan(0, length), InitialVector);
    }

    /// <param name="key">A password of any length.</param>
    /// <returns>Base64.</returns>
    public static string AESEncrypt128(string Input, string key)
    {
        using var aes = FromPassword(key, out var vector);
        return Convert.ToBase64String(aes.EncryptCbc(Encoding.Unicode.GetBytes(Input), vector));
    }

    /// <param name="Input">Base64.</param>
    /// <param name="key">A password of any length.</param>
    public static string AESDecrypt128(string Input, string key)
    {
        using var aes = FromPassword(key, out var vector);
        return Encoding.Unicode.GetString(aes.DecryptCbc(Convert.FromBase64String(Input), vector));
    }

    static Aes Create(string key)
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key);
        return aes;
    }

    static Aes FromPassword(string password, out byte[] vector)
    {
        var salt = Encoding.ASCII.GetBytes(password.Length.ToString());
        var derived = Rfc2898DeriveBytes.Pbkdf2(password, salt, KeyRounds, HashAlgorithmName.SHA256, KeyBytes + VectorBytes);
        vector = derived[KeyBytes..];
        var aes = Aes.Create();
        aes.Key = derived[..KeyBytes];
        return aes;
    }
}
