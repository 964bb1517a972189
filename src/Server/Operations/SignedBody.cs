using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>The bytes of a request with the signature that came along.</summary>
sealed class SignedBody(byte[] bytes, IHeaderDictionary headers)
{
    readonly string timestamp = headers["timestamp"].ToString();
    readonly string signature = headers["signature"].ToString();

    public byte[] Bytes => bytes;

    /// <summary>The same when a request is sent once more; empty when the sender doesn't tell.</summary>
    public string RequestId { get; } = headers["request"].ToString();

    public bool IsSignedWith(string key) => key != "" && timestamp != "" && AreSame(
        signature, Crypto.Signature(bytes, timestamp, Convert.FromBase64String(key)));

    public static bool AreSame(string secret, string other) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(other));
}
