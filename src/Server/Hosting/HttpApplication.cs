using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Zuno.Server;

/// <summary>Leads every call to requests, content, error reports or pages, by its path.</summary>
sealed class HttpApplication(RequestHandler requests, ContentHost content, ContentHost pictures, ErrorReports reports, HelpPages pages) : IHttpApplication<HttpContext>
{
    public const string GatewayPath = "api/general/v0.1/";
    public const string GamePath = "game/";
    public const string ContentPath = "content/";
    public const string ReportPath = "real/api/exception";
    /// <summary>Pictures that are asked for one by one, as "…/name.png".</summary>
    public const string PicturePath = "pictures/";

    public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    public Task ProcessRequestAsync(HttpContext http)
    {
        if (IsForeign(http))
            return End(http, StatusCodes.Status403Forbidden);
        var path = http.Request.Path.Value!.TrimStart('/');
        if (path.StartsWith(ContentPath, StringComparison.Ordinal))
            return content.Send(http, path[ContentPath.Length..]);
        if (path.StartsWith(PicturePath, StringComparison.Ordinal))
            return pictures.Send(http, Path.ChangeExtension(path[PicturePath.Length..], ".webp"));
        if (HelpPages.Has(path))
            return pages.Send(http, path);
        if (path == SocialPage.Path)
            return SocialPage.Send(http);
        if (!HttpMethods.IsPost(http.Request.Method))
            return End(http, StatusCodes.Status404NotFound);
        if (path == ReportPath)
            return reports.Receive(http);
        foreach (var place in (ReadOnlySpan<string>)[GamePath, GatewayPath])
            if (path.StartsWith(place, StringComparison.Ordinal))
                return requests.Answer(http, path[place.Length..]);
        return End(http, StatusCodes.Status404NotFound);
    }

    public void DisposeContext(HttpContext http, Exception? exception)
    {
    }

    /// <summary>Pages of the web that are open in a browser of this machine tell where they come from, or ask for the server by a name of theirs.</summary>
    static bool IsForeign(HttpContext http) =>
        http.Request.Headers.Origin.Count > 0 || http.Request.Host != new HostString($"{http.Connection.LocalIpAddress}", http.Connection.LocalPort);

    static Task End(HttpContext http, int status)
    {
        http.Response.StatusCode = status;
        return Task.CompletedTask;
    }
}
