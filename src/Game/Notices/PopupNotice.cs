using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The server's news: a list of pictures, and a page for each.</summary>
public sealed class PopupNotice : Popup
{
    /// <summary>In the place of a notice's id: the list of all.</summary>
    public const int All = -1;

    /// <summary>They leave room for a friend below.</summary>
    const int FewNotices = 2;

    public SceneObject obj_NoticeList, obj_NoticeDetail;
    public UITableView obj_TableView;
    public SceneObject obj_TableViewShadow, obj_Company, obj_TodayCheck, btn_Back, obj_Timer;
    public SpriteView img_Detail;
    public ZNLabel txt_Timer;
    public NoticePackage package;

    Action? closeCallBack;
    Routine? corTimer, corImgDownload, corRemoveNotice;
    bool b_TodayCheck;

    static UIManager Lobby => UIManager.instance;

    static long Now => World.Current.Time.UnixNow;

    /// <param name="eventId">The notice whose page opens, or <see cref="All"/>.</param>
    public void Init(Action? closeCallBack, int eventId)
    {
        SoundManager.instance.PlaySound("popup_basic");
        this.closeCallBack = closeCallBack;
        obj_TodayCheck.Active = b_TodayCheck;
        var notice = Find(eventId);
        btn_Back.Active = notice == null;
        obj_TableView.m_scrollView.ResetPosition();
        if (notice != null)
            Set_DetailView(notice);
        else
            ShowList();
    }

    public void OnUpdateCellItemAtIndex(int index, SceneObject cell)
    {
        if (Find(Lobby.list_Banner[index]) is { } notice)
            cell.Get<NoticeItem>()!.Set_Notice(notice.bannerId, notice.imgUrl, () => Set_DetailView(notice));
    }

    public void Clicked_Today() => obj_TodayCheck.Active = b_TodayCheck = !b_TodayCheck;

    public void Clicked_Back() => ShowList();

    public override void onPopupClose(bool byBackKey)
    {
        if (b_TodayCheck)
            NoticeDays.SetToday(NoticeDays.List);
        OnceOnly.Take(ref closeCallBack)?.Invoke();
    }

    void ShowList()
    {
        corTimer?.Stop();
        corImgDownload?.Stop();
        obj_NoticeDetail.Active = false;
        obj_NoticeList.Active = true;
        this.Restart(ref corRemoveNotice, CorRemoveNotice());
    }

    void Set_DetailView(BannerInfo notice)
    {
        corRemoveNotice?.Stop();
        obj_NoticeList.Active = false;
        obj_NoticeDetail.Active = true;
        img_Detail.Sprite = null;
        this.Restart(ref corImgDownload, DownloadedPictures.sendDownloadBannerCorutine(notice.imgUrl2, img_Detail, _localize: true));
        obj_Timer.Active = notice.timeFlag == 1;
        corTimer?.Stop();
        if (obj_Timer.Active)
            this.Restart(ref corTimer, Countdown.timeCheck(notice.updTime, notice.rmnTime, txt_Timer));
        package.Show(notice);
    }

    /// <summary>Shows the list, and takes away what has run out meanwhile.</summary>
    IEnumerator<Wait> CorRemoveNotice()
    {
        var shown = -1;
        while (true)
        {
            Lobby.list_Banner.RemoveAll(static id => Find(id) is { timeFlag: 1 } notice && notice.rmnTime + notice.updTime <= Now);
            if (shown != Lobby.list_Banner.Count)
            {
                shown = Lobby.list_Banner.Count;
                obj_TableView.SetCellCount(shown);
                obj_TableViewShadow.Active = shown > 0;
                obj_Company.Active = shown is > 0 and <= FewNotices;
            }
            yield return Wait.Seconds(1);
        }
    }

    static BannerInfo? Find(int id) => Lobby.list_BannerInfo.Find(notice => notice.bannerId == id);
}
