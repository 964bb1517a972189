using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A notice in the list: its picture, which leads to its page.</summary>
public sealed class NoticeItem : Component
{
    public SpriteView img_Banner;

    int bannerId = -1;
    Localizer.Locale curLocale = Localizer.Locale.localMax;
    Routine? corImgDownload;
    Action? detailCallBack;

    /// <param name="url">The picture's address without language and ending.</param>
    public void Set_Notice(int bannerId, string url, Action detail)
    {
        detailCallBack = detail;
        var locale = Localizer.instance.getCurrentLocale();
        if (bannerId == this.bannerId && locale == curLocale && img_Banner.Sprite != null)
            return;
        (this.bannerId, curLocale) = (bannerId, locale);
        img_Banner.Sprite = null;
        this.Restart(ref corImgDownload, DownloadedPictures.sendDownloadBannerCorutine(url, img_Banner, _localize: true));
    }

    public void Clicked_Detail() => detailCallBack?.Invoke();
}
