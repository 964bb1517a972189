using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>All mails, with the time that each still waits. They are taken one by one or together. <see cref="Mailbox"/> opens it.</summary>
public sealed class PopupMailBoxList : Popup
{
    /// <summary>So long the player sees what lies there before it is unpacked.</summary>
    const float LookSeconds = 0.5f;

    public SceneObject obj_Screen, obj_GiftTableShadow, btn_AllAcceptDis;
    public UITableView obj_GiftTable;
    public ZNButton btn_AllAccept;
    public MailFeast feast;

    MailTaking taking = null!;
    Action? closeCallBack;
    Routine? corRemainTimer;
    bool tookAll;

    /// <summary>Where to go when unlimited hearts were taken; null when the player stays.</summary>
    public Action? ForceCloseCallBack { get; private set; }

    static List<MailBoxData> Mails => UIManager.instance.list_GiftData;

    /// <summary>No answer is awaited, and nothing lies above it.</summary>
    bool IsIdle => NetworkManager.instance.sendPacketCount == 0 && PopupManager.instance.openPopups is [.., var top] && top == Object;

    /// <summary>Shows the mails that the last reply brought.</summary>
    /// <param name="closeCallBack">Null keeps the one that is there.</param>
    public void Init(Action? closeCallBack, Action? forceCloseCallBack)
    {
        taking = new(this);
        this.closeCallBack = closeCallBack ?? this.closeCallBack;
        ForceCloseCallBack = forceCloseCallBack;
        obj_Screen.Active = true;
        tookAll = false;
        ShowAll();
        if (Mails.Count >= MasterData.instance.StartValue("giftbox_gift_max", int.MaxValue))
            Message.Show(static popup =>
            {
                popup.Init(SYSTEMPOPUP_TYPE.WARNING);
                popup.SetWarning("GIFT_MAX_DESC");
            });
    }

    /// <summary>Shows the mails of another reply.</summary>
    public void refreshMailContent(List<MailBoxData>? gift, long adCooltime)
    {
        Mailbox.setupMailData(gift, adCooltime);
        // The reply may come after a long time, when the mailbox has closed.
        if (Object.ActiveInHierarchy)
            ShowAll();
        CountNew();
    }

    public void ShowMail(int index, SceneObject cell) => cell.Get<GiftBoxItem>()!.Set_Mail(Mails[index], taking.Accept, tookAll ? MailRoom.WhyItStays(Mails[index]) : null);

    public void Clicked_AllAccept()
    {
        if (Mails.Exists(MailRoom.IsTakenWithOthers))
            this.Ask<ToC_gettingmailall>(new ToS_gettingmailall(), ShowTaken);
        else
            Message.Tell("POP_ALLACCEPT_STR_11");
    }

    /// <summary>Takes all for a player who comes for what was just won, and closes unless that has to stay.</summary>
    public void Unpack(List<EventReward> won)
    {
        if (Mails.Exists(IsReady))
            StartRoutine(UnpackAndClose(won));
    }

    /// <summary>Where the picture of a mail is; at the lower edge of the list when it isn't seen.</summary>
    public Vector2 PlaceOf(MailBoxData mail)
    {
        var index = Mails.IndexOf(mail);
        var edge = obj_GiftTable.Object.WorldPosition - new Vector2(0, obj_GiftTable.Size.Y / 2);
        var place = obj_GiftTable.GetCellList().ElementAtOrDefault(index)?.Get<GiftBoxItem>()!.img_Item.Object.WorldPosition ?? edge;
        return place with { Y = Math.Max(place.Y, edge.Y) };
    }

    /// <summary>Takes a mail from the list when it was taken wholly.</summary>
    /// <param name="left">What is left of it.</param>
    /// <param name="another">A mail that has come for it.</param>
    public void Remove(MailBoxData mail, int left = 0, MailBoxData? another = null)
    {
        // The countdown may have moved it meanwhile.
        var index = Mails.FindIndex(other => other.mailId == mail.mailId);
        if (index < 0)
            return;
        if (left > 0)
            Mails[index].attachCount = left;
        else
            Mails.RemoveAt(index);
        if (another != null)
        {
            another.updTime = World.Time.UnixNow;
            Mails.Insert(UIManager.instance.isExistAd() ? 1 : 0, another);
        }
        ShowButtons();
        CountNew();
        if (mail.Attachment == ATTACH_TYPE.AT_CHARACTER)
            Close();
        else if (mail.Attachment == ATTACH_TYPE.AT_HEART_FREE && ForceCloseCallBack is { } goOn)
            Close(goOn);
        else if (left <= 0 && another == null)
            obj_GiftTable.UpdateCellItemToRemove(index);
        else
            obj_GiftTable.SetCellCount(Mails.Count);
    }

    public override void onPopupClose(bool byBackKey)
    {
        corRemainTimer?.Stop();
        obj_GiftTable.SetCellCount(0);
        OnceOnly.Take(ref closeCallBack)?.Invoke();
        PopupManager.instance.FindOpenPopup<PopupSpecialHeart>()?.Refresh();
        EpisodeManager.Find<PanelEpisode>()?.QuestCheck();
    }

    void ShowTaken(ToC_gettingmailall reply)
    {
        var taken = Mails.Select(mail => (Mail: mail, Count: mail.attachCount - (reply.mailbox?.Find(left => left.mailId == mail.mailId)?.rmnCount ?? mail.attachCount)))
            .Where(static taken => taken.Count > 0)
            .Select(taken => (taken.Mail.Gift(taken.Count), PlaceOf(taken.Mail))).ToList();
        tookAll = true;
        refreshMailContent(reply.gift, reply.adCooltime);
        if (taken.Count > 0)
            feast.Begin(taken);
        else
            Message.Tell("POP_ALLACCEPT_STR_11");
    }

    static bool IsReady(MailBoxData mail) => MailRoom.IsTakenWithOthers(mail) && MailRoom.WhyNot(mail) == null;

    IEnumerator<Wait> UnpackAndClose(List<EventReward> won)
    {
        using (HoldFrontGuard())
            yield return Wait.Seconds(LookSeconds);
        var ready = Mails.FindAll(IsReady);
        // Hearts that were kept for later aren't used up unasked.
        if (ready.Exists(static mail => mail.Attachment == ATTACH_TYPE.AT_HEART))
        {
            foreach (var mail in ready.Where(mail => mail.Attachment != ATTACH_TYPE.AT_HEART && won.Exists(mail.Holds)))
            {
                taking.Unpack(mail);
                // Each answer tells what the player has by then. One that overtakes another would leave an old number.
                yield return Wait.Until(() => IsIdle);
            }
        }
        else
        {
            Clicked_AllAccept();
        }
        // The player may have begun with something else that waits here.
        yield return Wait.Until(() => IsIdle && feast.IsOver);
        if (!Mails.Exists(mail => won.Exists(mail.Holds)))
            Close();
    }

    void ShowAll()
    {
        ShowButtons();
        obj_GiftTable.SetCellCount(Mails.Count);
        obj_GiftTable.m_scrollView.ResetPosition();
        this.Restart(ref corRemainTimer, CorRemainTimer());
    }

    void ShowButtons()
    {
        btn_AllAccept.Object.Active = Mails.Count > 0;
        btn_AllAcceptDis.Active = Mails.Count == 0;
        obj_GiftTableShadow.Active = Mails.Count > 0;
    }

    /// <summary>Tells the lobby, and whoever needs hearts, what waits here now.</summary>
    static void CountNew()
    {
        var lobby = UIManager.instance;
        lobby.newGiftCount = Mails.Count;
        lobby.heartCountInGiftBox = Mails.Where(static mail => mail.Attachment is ATTACH_TYPE.AT_HEART or ATTACH_TYPE.AT_HEART_FREE).Sum(static mail => mail.attachCount);
        EpisodeManager.SetMailBoxBadge();
    }

    /// <summary>Counts down, and takes away what is over.</summary>
    IEnumerator<Wait> CorRemainTimer()
    {
        while (true)
        {
            if (Mails.RemoveAll(static mail => Mailbox.TimeLeft(mail) == 0) > 0)
            {
                obj_GiftTable.SetCellCount(Mails.Count);
                ShowButtons();
                CountNew();
            }
            foreach (var cell in obj_GiftTable.GetCellList())
                cell.Get<GiftBoxItem>()!.SetRemainTime();
            yield return Wait.Seconds(1);
        }
    }
}
