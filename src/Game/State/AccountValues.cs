using System.Security.Cryptography;
using System.Text;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The accounts of this device: preferences that only this player's copy of the game can read.</summary>
public static class AccountValues
{
    const string KeyFile = "account.key";
    const int KeyLength = 32;

    static readonly string[] accounts =
    [
        UIManager.guestPrefsKey, .. SocialKind.All.SelectMany(static kind => new[] { kind.IdKey, kind.TokenKey }), UIManager.snsAppleSignInNamePrefsKey,
    ];

    static Preferences Preferences => World.Current.Services.Preferences;

    public static bool Has(string name) => Preferences.Has(name);

    /// <summary>Whether there is one that can't be read: it was damaged, or the key of this device is lost.</summary>
    public static bool IsDamaged(string name) => Has(name) && Read(name) == "";

    /// <summary>Empty when there is none, or when the key of this device has changed since.</summary>
    public static string Read(string name)
    {
        var stored = Preferences.GetString(name);
        var nonce = AesGcm.NonceByteSizes.MaxSize;
        var tag = AesGcm.TagByteSizes.MaxSize;
        var secret = new byte[stored.Length];
        if (stored == "" || Key() is not { } key || !Convert.TryFromBase64String(stored, secret, out var length) || length < nonce + tag)
            return "";
        try
        {
            using var aes = new AesGcm(key, tag);
            var plain = new byte[length - nonce - tag];
            aes.Decrypt(secret.AsSpan(0, nonce), secret.AsSpan(nonce + tag, plain.Length), secret.AsSpan(nonce, tag), plain, Encoding.UTF8.GetBytes(name));
            return Encoding.UTF8.GetString(plain);
        }
        catch (CryptographicException)
        {
            Log.Warning($"The stored '{name}' can't be read");
            return "";
        }
    }

    public static void Write(string name, string value)
    {
        var nonce = RandomNumberGenerator.GetBytes(AesGcm.NonceByteSizes.MaxSize);
        var tag = new byte[AesGcm.TagByteSizes.MaxSize];
        var plain = Encoding.UTF8.GetBytes(value);
        var secret = new byte[plain.Length];
        using var aes = new AesGcm(KeyOrNew(), tag.Length);
        // The name is part of the seal, so that one value can't take the place of another.
        aes.Encrypt(nonce, plain, secret, tag, Encoding.UTF8.GetBytes(name));
        Preferences.SetString(name, Convert.ToBase64String([.. nonce, .. tag, .. secret]));
    }

    /// <summary>Remembers who plays now, and forgets who played before: there is one account on a device, or the next start would choose the wrong one.</summary>
    public static void Remember(params (string Name, string Value)[] account)
    {
        foreach (var (name, value) in account)
            Write(name, value);
        foreach (var name in accounts)
        {
            if (!account.Any(own => own.Name == name))
                Preferences.Delete(name);
        }
    }

    /// <summary>Forgets the account on this device. The next title asks who plays.</summary>
    public static void onResetUserData()
    {
        UIManager.instance.loginType = LOGINTYPE.UNKNOWN;
        Remember();
        World.Current.State<HomeServer>().ForgetLastPlayer();
    }

    static DoubleFile File => new(Path.Combine(World.Current.Services.DataFolder, KeyFile));

    static byte[]? Key(DoubleFile? file = null) => (file ?? File).Read(static content => content.Length == KeyLength ? content : null);

    /// <summary>It is made with the first account.</summary>
    static byte[] KeyOrNew()
    {
        var file = File;
        if (Key(file) is { } known)
            return known;
        var key = RandomNumberGenerator.GetBytes(KeyLength);
        file.Write(key);
        return key;
    }
}
