using Microsoft.AspNetCore.Http;

namespace Zuno.Server;

/// <summary>Serves the content files as they are on the disk now; nobody may keep a copy.</summary>
sealed class ContentHost(string folder)
{
    readonly string root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;

    public async Task Send(HttpContext http, string path)
    {
        var file = Path.GetFullPath(root + path);
        if (!file.StartsWith(root, StringComparison.Ordinal) || !File.Exists(file))
        {
            http.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        http.Response.Headers.CacheControl = "no-store";
        http.Response.ContentType = "application/octet-stream";
        http.Response.ContentLength = new FileInfo(file).Length;
        if (!HttpMethods.IsHead(http.Request.Method))
            await http.Response.SendFileAsync(file);
    }
}
