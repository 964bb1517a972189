using Microsoft.AspNetCore.Http;
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Tells the friends of an account, as the outside service would that has it.</summary>
static class SocialPage
{
    public static readonly string Path = SocialFriends.Path.Split('?')[0];

    public static Task Send(HttpContext http)
    {
        var friends = Acquaintances.Of(http.Request.Query["of"].ToString(), $"{http.Request.Scheme}://{http.Request.Host}/{HttpApplication.PicturePath}");
        http.Response.ContentType = "application/json";
        return http.Response.Body.WriteAsync(PacketJson.Write(friends)).AsTask();
    }
}
