using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The wave party: who has come already, who comes next, and the gifts for cleared stages.</summary>
public sealed class PopupWaveEvent : EventPopup
{
    static readonly Color shadow = Color.Parse("#2E1647");

    public SpriteView img_Wave, img_TimeBg, img_GaugeBg, img_Point;
    public SceneObject obj_Cursor;
    public FigureView friend;
    public ZNLabel txt_Time, txt_CharName, txt_GaugeCaption, txt_Count;
    public List<SpriteView> list_RewardChar;
    public WaveTrack track;
    public CollectGauge gauge;
    public StartButton start;

    ToC_wavescene party = new();
    Routine? arrival;

    static MasterData Data => MasterData.instance;

    /// <summary>There is a next stage, and its friend has come.</summary>
    bool IsReady => start.IsEnabled && !WavePartyEvent.Row.IsOver && track.GetTimeStr(party.waveOrder) == null;

    public static void Ask() => WavePartyEvent.Row.Enter!(new());

    /// <param name="closed">Runs when it has closed: with true when the player has gone on to a stage.</param>
    /// <param name="goesOn">The player comes from a stage of the party, so the next one is offered at once.</param>
    public void Init(ToC_wavescene party, Action<bool>? closed = null, bool goesOn = false)
    {
        Begin(closed);
        this.party = party;
        EventTeam.Take(party.myBuddy, party.slotCharacters, party.heartInGiftbox);
        WaveState.Now.waveInfinityHeartCount = party.heartApplyCount;
        WavePartyEvent.Record.Now?.newParticipation = false;

        var skin = WavePartyEvent.SkinOf(party.eventCode);
        Dress(skin);
        InitCharReward(WavePartyEvent.Guests(party.eventCode));
        track.Show(party, skin);
        ShowGifts(skin);
        ShowTime();
        StartRoutine(ref arrival, Arrive(goesOn));
    }

    public void Clicked_Start()
    {
        if (track.GetTimeStr(party.waveOrder) is { } wait)
        {
            Message.Tell("WE_LOCK_START_ALERT", wait);
            return;
        }
        isClickStart = true;
        PopupManager.instance.Open<PopupGameStart>().InitWaveStart(party.currentStage!);
    }

    void ShowTime()
    {
        img_TimeBg.Object.Active = party.rmnTime > 0;
        start.SetStartBtnEnable(party is { rmnTime: > 0, currentStage: not null });
        track.Arrived = ShowReady;
        ShowReady();
        if (party.rmnTime > 0)
            txt_Time.CountDown(party.rmnTime, over: () => EventEnd.Leave(this, seen: Wait.End(arrival)));
    }

    void ShowReady() => start.ShowReady(IsReady);

    /// <summary>All friends in a row. Those who haven't come yet are shadows, and the cursor stands behind the next one.</summary>
    void InitCharReward(List<string> guests)
    {
        for (var i = 0; i < list_RewardChar.Count; i++)
        {
            var picture = list_RewardChar[i];
            picture.Object.Active = i < guests.Count;
            picture.Color = i + 1 < party.waveOrder ? Color.White : shadow;
            if (i < guests.Count)
                GOHelper.SetCharacterIcon(picture, guests[i]);
        }
        obj_Cursor.Active = party.waveOrder <= guests.Count;
        if (!obj_Cursor.Active)
        {
            start.TXT_Start.SetKey("COM_COMPLETE");
            return;
        }
        var type = GOHelper.ParseCharacterType(guests[party.waveOrder - 1])[2..];
        WaveState.Now.waveCharType = type;
        obj_Cursor.Position = obj_Cursor.Position with { X = list_RewardChar[party.waveOrder - 1].Object.Position.X };
        txt_CharName.SetKey("COM_" + type);
        start.TXT_Start.SetKey("WE_BTN_START", Data.getString("COM_" + type));
    }

    void ShowGifts(BundlePath skin)
    {
        var code = party.eventCode;
        var most = int.TryParse(Data.Settings.FindEventText(code, "WE_STAGE_REWARD_MAX"), out var stages) ? stages : 1;
        gauge.Show(party.oldClearStage, party.lastClearStage, most);
        gauge.Outlines = (WavePartyEvent.ColorOf(code, "WE_IMGCOLOR_RWD", "#000000"), WavePartyEvent.ColorOf(code, "WE_TEXTCOLOR_RWD_STROKE", "#000000"));
        foreach (var row in Data.GetWaveStageRewardData(Data.Settings.FindEventText(code, "WE_STAGE_REWARD") ?? "").Values)
            gauge.Add(new() { rewardType = row.rewardtype, rewardCode = row.rewardcode, rewardCount = row.rewardcount }, row.we_stage_need, skin);
        txt_Count.SetLiteral($"{party.lastClearStage}/{most}");
    }

    /// <summary>First the gauge grows, then the gifts that it has reached show above the next stage. It isn't opened for a friend who is still away.</summary>
    IEnumerator<Wait> Arrive(bool goesOn)
    {
        yield return Wait.Run(gauge.Grow());
        if (goesOn && IsReady && !isClickStart)
            Clicked_Start();
        if (party.clearStageRewards is { Count: > 0 } gifts)
            Rewards.ShowMailed("MT_WE_RWD", gifts);
    }

    void Dress(BundlePath skin)
    {
        var code = party.eventCode;
        skin.Dress(img_Wave, "wave_bg");
        skin.Dress(img_TimeBg, "time_bg");
        skin.Dress(img_GaugeBg, "gage_bg");
        skin.Dress(img_Point, "point");
        img_Point.Color = txt_CharName.Fill = WavePartyEvent.ColorOf(code, "WE_TEXTCOLOR_TOP");
        txt_GaugeCaption.Fill = WavePartyEvent.ColorOf(code, "WE_TEXTCOLOR_STAGE");
        txt_Count.Fill = WavePartyEvent.ColorOf(code, "WE_TEXTCOLOR_COUNT");
        txt_Time.Outline = txt_GaugeCaption.Outline = txt_Count.Outline = WavePartyEvent.ColorOf(code, "WE_TEXTCOLOR");
        WavePartyEvent.ShowLastFriend(friend, code);
    }
}
