using System.Security.Cryptography;

namespace Zuno.Game.Tests;

public class AESTests
{
    static readonly string Key = MasterData.cryptoKey;

    [Theory]
    [InlineData("")]
    [InlineData("sixteen letters.")]
    [InlineData("한글と漢字")]
    public void TextSurvives(string text)
    {
        Assert.Equal(text, AES.AESDecrypt256(AES.AESEncrypt256(text, Key), Key));
        Assert.Equal(text, AES.AESDecrypt128(AES.AESEncrypt128(text, "a password"), "a password"));
    }

    [Fact]
    public void BytesAfterTheLengthAreIgnored()
    {
        var secret = AES.AESEncrypt256(new byte[20], 16, Key);
        Assert.Equal(32, secret.Length);
        Assert.Equal(new byte[16], AES.AESDecrypt256([.. secret, 1, 2, 3], 32, Key));
    }

    [Fact]
    public void DamageIsAnError()
    {
        Assert.Throws<FormatException>(() => AES.AESDecrypt256("no Base64!", Key));
        Assert.Throws<CryptographicException>(() => AES.AESDecrypt256(new byte[15], 15, Key));
    }
}
