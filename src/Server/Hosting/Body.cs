using Microsoft.AspNetCore.Http;

namespace Zuno.Server;

/// <summary>Reads the body of a call, up to a limit.</summary>
static class Body
{
    const int MaxBytes = 1 << 20;

    /// <returns>Nothing when the body is too large.</returns>
    public static async Task<byte[]?> Read(HttpRequest request)
    {
        if (request.ContentLength > MaxBytes)
            return null;
        var bytes = new MemoryStream((int)(request.ContentLength ?? 1024));
        var part = new byte[8192];
        for (int count; (count = await request.Body.ReadAsync(part)) > 0;)
        {
            if (bytes.Length + count > MaxBytes)
                return null;
            bytes.Write(part, 0, count);
        }
        return bytes.ToArray();
    }
}
