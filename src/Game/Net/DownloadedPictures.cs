using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Pictures from the web: banners, and the faces of friends. What isn't a picture of sensible size is left out.</summary>
public static class DownloadedPictures
{
    const double LongestDownloadSeconds = 30;
    const int LargestFile = 8 << 20;

    extension(NetworkManager network)
    {
        /// <summary>Puts a banner into a picture view and shows it. Without one the view stays as it is.</summary>
        /// <param name="_localize">The address lacks the language and the ending of the file.</param>
        public static IEnumerator<Wait> sendDownloadBannerCorutine(string url, SpriteView _sprite, bool _localize)
        {
            if (_localize)
                url = $"{url}_{Localizer.instance.getCurrentLocale().ToString().ToLowerInvariant()}.png";
            var picture = OwnPicture(url);
            if (picture == null)
                yield return Wait.Run(Download(url, texture => picture = texture == null ? null : ToSprite(texture)));
            if (picture == null || !_sprite.Alive())
                yield break;
            _sprite.Sprite = picture;
            _sprite.Object.Active = true;
            World.Current.Drawing.ShowWhenRead(_sprite.Object);
        }

        /// <param name="_callback">Gets the picture, or null when there is none.</param>
        public Routine? sendDownloadImg(string url, Action<Texture?> _callback) => network.StartRoutine(Download(url, _callback));
    }

    /// <summary>The whole texture as one sprite.</summary>
    public static Sprite ToSprite(Texture texture) => new()
    {
        Name = texture.Name,
        Texture = texture,
        Source = (0, 0, texture.Width, texture.Height),
        Size = new(texture.Width, texture.Height),
        Trimmed = Rect.Around(Vector2.Zero, new(texture.Width, texture.Height)),
    };

    /// <summary>Pictures that ship with the game are named by their atlas, in place of a web address.</summary>
    static Sprite? OwnPicture(string url) => url.LastIndexOf('/') is var slash and > 0 && Http.WebAddress(url) == null
        ? World.Current.Resources.FindSprite(url[..slash], Path.GetFileNameWithoutExtension(url))
        : null;

    static IEnumerator<Wait> Download(string url, Action<Texture?> callback)
    {
        if (Http.WebAddress(url) is not { } address)
        {
            callback(null);
            yield break;
        }
        var job = World.Current.Background.Run(async cancel =>
        {
            var reply = await Http.Send(new(HttpMethod.Get, address), cancel, LargestFile);
            return reply.IsError ? null : Texture.FromDownload(url, reply.Body);
        });
        yield return Wait.Run(job.Within(LongestDownloadSeconds));
        callback(job.TimedOut || job.Error != null ? null : job.Result);
    }
}
