using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What a flight of won things to the button of their event shows.</summary>
public sealed record EventFlight(BundlePath Atlas, string Sprite, int Count, Vector2 From, Vector2 To);

/// <summary>The popups of the events that the lobby shows by itself: an invitation to join, what was won, and the event again after a play of it.</summary>
sealed class EventPopups(LobbyPopups lobby)
{
    static UIManager State => UIManager.instance;

    static LobbyScreens Screens => LobbyScreens.Current;

    /// <summary>The events that another screen may ask for by their keys.</summary>
    static readonly Dictionary<string, Func<UIManager, object?>> records = new()
    {
        ["EV_AZIT"] = static state => state.azitEventData,
        ["EV_WAVE"] = static state => state.waveEventData,
        ["EV_WAVEDECO"] = static state => state.waveDecoEventData,
        ["EV_WAVE2"] = static state => state.wave2EventData,
        ["EV_SEASON"] = static state => state.seasonEventData,
        ["EV_CHEERUP"] = static state => state.cheerUpEventData,
        ["EV_CHURROS"] = static state => state.churrosData,
        ["EV_MINIGAME"] = static state => state.miniGameEventData,
        ["EV_FIZZOGUN1"] = static state => state.fizzoGunEventData,
        ["EV_FIZZOGUN2"] = static state => state.fizzoGunEventData,
        ["EV_ZNPASS"] = static state => state.znPassEventData,
        ["EV_ZNCHALLENGE"] = static state => state.znChallengeEventData,
    };

    /// <summary>Does what the button of the wanted event does, if it runs.</summary>
    public static void OpenForceEvent()
    {
        var wanted = State.openForceEvent;
        State.openForceEvent = "";
        if (records.TryGetValue(wanted, out var record) && record(State) != null && Screens.EventButtons.TryGetValue(wanted, out var press))
            press();
    }

    public void ShowPopupChurros()
    {
        const EPISODEPOPUP_STATE next = EPISODEPOPUP_STATE.TEAMBATTLE;
        var goOn = lobby.FromHere();
        if (State.churrosData is not { } churros || !Screens.Has("PopupChurrosEvent"))
            goOn(next);
        else if (churros.newParticipation)
            Join("PopupChurrosStart", churros, ShowEvent);
        else if (churros is { rmnTime: < 0, getRankReward: false, rank: >= 1 })
            ShowEvent();
        else if (churros.gettingChurros <= 0)
            goOn(next);
        else
            Fly(new(ChurrosAtlas(churros.eventCode), "icon_churros_l", churros.gettingChurros, Vector2.Zero, ButtonOf("ChurrosEventBtn")), () =>
            {
                if (churros.rewards is { Count: > 0 } || churros.rank < churros.oldRank)
                    ShowEvent();
                else
                    goOn(next);
            });

        void ShowEvent() => Screens.Open("PopupChurrosEvent", churros, play => goOn(play ? EPISODEPOPUP_STATE.CHURROSGO : next));
    }

    /// <summary>From the churros to the highest stage. When the player doesn't start it, the rest is shown after all.</summary>
    public void ShowChurrosGameStart()
    {
        var (nextStage, clearedStage) = (State.nextStageOpenFlag, State.lastClearStageIndex);
        var goOn = lobby.FromHere();
        var found = GameStart.Open(GlobalDataManager.UserData.userMaxStage, opened: () =>
        {
            State.nextStageOpenFlag = 0;
            lobby.SetEpisodePopupState(EPISODEPOPUP_STATE.END);
            goOn = lobby.FromHere();
        }, closed: () =>
        {
            (State.nextStageOpenFlag, State.lastClearStageIndex) = (nextStage, clearedStage);
            goOn(EPISODEPOPUP_STATE.TEAMBATTLE);
        });
        if (!found)
            goOn(EPISODEPOPUP_STATE.TEAMBATTLE);
    }

    public void ShowPopupWave() =>
        ShowEvent("PopupWaveStart", "PopupWaveEvent", State.waveEventData, State.waveEventData is { newParticipation: true }, GlobalDataManager.b_waveOpenPopup,
            static () => new ToS_wavescene { slotCharCodes = TeamSlots.All() }, EPISODEPOPUP_STATE.WAVEDECO);

    public void ShowPopupWaveDeco()
    {
        var again = GlobalDataManager.b_waveDecoOpenPopup;
        GlobalDataManager.b_waveDecoOpenPopup = false;
        ShowEvent("PopupWaveDecoStart", "PopupWaveDecoEvent", State.waveDecoEventData, State.waveDecoEventData is { newParticipation: true }, again,
            static () => new ToS_wedscene(), EPISODEPOPUP_STATE.FIZZOGUN);
    }

    public void ShowPopupFizzoGun()
    {
        var gun = State.fizzoGunEventData;
        if (gun is { newParticipation: false, gettingGun: > 0 } && (gun.rmnTime >= 0 || gun.getRankReward))
            ShowFizzoGunGetAnimation(isNoLoungePacket: false);
        else
            ShowEvent("PopupFizzoGunStart", "PopupFizzoGunEvent", gun is { newParticipation: false, rmnTime: < 0, getRankReward: false } ? null : gun, gun is { newParticipation: true },
                GlobalDataManager.b_fizzoGunOpenPopup, GunScene, EPISODEPOPUP_STATE.MINIGAME);
    }

    /// <summary>Flies the guns that were won to the event's button.</summary>
    /// <param name="isNoLoungePacket">They were won in the lobby itself, not on the way to it.</param>
    public void ShowFizzoGunGetAnimation(bool isNoLoungePacket)
    {
        const EPISODEPOPUP_STATE next = EPISODEPOPUP_STATE.MINIGAME;
        var goOn = lobby.FromHere();
        if (State.fizzoGunEventData is { gettingGun: > 0 } gun && Screens.Has("PopupFizzoGunEvent"))
        {
            var flight = new EventFlight(GunAtlas(gun.eventCode), "icon_fizzo_l", gun.gettingGun, Vector2.Zero, ButtonOf("FizzoGunEventBtn"));
            gun.gettingGun = 0;
            Fly(flight, () => ShowScene("PopupFizzoGunEvent", GunScene(), next, goOn));
        }
        else if (!isNoLoungePacket)
            goOn(next);
    }

    public void ShowPopupMiniGame()
    {
        var game = State.miniGameEventData;
        var isNew = game is { startReward: not null };
        ShowEvent("PopupMiniGameSnakeStart", "PopupMiniGameSnakeEvent", isNew || game is { rmnTime: >= 0 } or { rankRewarded: true } ? game : null, isNew,
            GlobalDataManager.b_miniGameOpenPopup, static () => new ToS_minigamescene(), EPISODEPOPUP_STATE.SEASON);
    }

    public void ShowPopupSeasonEvent()
    {
        if (State.seasonEventData is not { newParticipation: true } season || !Screens.Has("PopupSeasonEventJoin") || !World.Current.Scenes.Knows("Season"))
        {
            lobby.SetEpisodePopupState(EPISODEPOPUP_STATE.AZIT);
            return;
        }
        season.newParticipation = false;
        Screens.Open("PopupSeasonEventJoin", season, _ =>
        {
            lobby.SetEpisodePopupState(EPISODEPOPUP_STATE.END);
            State.nextStageOpenFlag = 0;
            State.lastClearStageIndex = -1;
            SceneManager.instance.ChangeScene("Season");
        });
    }

    public void ShowPopupZnPass()
    {
        var goOn = lobby.FromHere();
        if (State.znPassEventData is not { isSeasonStart: true } || !Screens.Has("PopupZnPass"))
            goOn(EPISODEPOPUP_STATE.NEXT_STAGE);
        else
            NetworkManager.instance.sendPacket(new ToS_znpassscene(), reply =>
            {
                Screens.Open("PopupZnPass", reply);
                goOn(EPISODEPOPUP_STATE.END);
            }, onFailure: () => lobby.AfterMessages(() => goOn(EPISODEPOPUP_STATE.NEXT_STAGE)));
    }

    /// <summary>Invites a new participant, or shows the event again after a play of it.</summary>
    /// <param name="again">The player comes from a play of it.</param>
    void ShowEvent(string joinPopup, string eventPopup, object? record, bool isNew, bool again, Func<ToS_Base> scene, EPISODEPOPUP_STATE next)
    {
        var goOn = lobby.FromHere();
        if (record == null || !Screens.Has(eventPopup) || !isNew && !again)
        {
            goOn(next);
            return;
        }
        if (isNew)
            Join(joinPopup, record, () => ShowScene(eventPopup, scene(), next, goOn));
        else
            ShowScene(eventPopup, scene(), next, goOn);
    }

    static void Join(string popup, object record, Action then)
    {
        if (Screens.Has(popup))
            Screens.Open(popup, record, _ => then());
        else
            then();
    }

    void ShowScene(string popup, ToS_Base request, EPISODEPOPUP_STATE next, Action<EPISODEPOPUP_STATE> goOn) =>
        NetworkManager.instance.sendPacket(request, reply =>
        {
            lobby.ReleaseLobby();
            Screens.Open(popup, reply, play => goOn(play ? EPISODEPOPUP_STATE.END : next));
        }, onFailure: () => lobby.AfterMessages(() => goOn(next)));

    static void Fly(EventFlight flight, Action landed)
    {
        if (Screens.Has("PopupFlyingObject"))
            Screens.Open("PopupFlyingObject", flight, _ => landed());
        else
            landed();
    }

    static ToS_Base GunScene() => new ToS_qygunscene { eventType = State.fizzoGunEventData?.eventType ?? "" };

    static Vector2 ButtonOf(string eventButton) => World.Current.FindActive(eventButton)?.Find("Event_ing/IMG_Icon")?.WorldPosition ?? Vector2.Zero;

    static BundlePath ChurrosAtlas(string eventCode) =>
        MasterData.instance.GetChurrosEventData(eventCode)?.GetValueOrDefault("FC_ATLAS") is { } row ? Atlas("churros", "Churros", row.fc_value) : BundlePath.None;

    static BundlePath GunAtlas(string eventCode) =>
        MasterData.instance.GetFizzoGunEventData(eventCode)?.GetValueOrDefault("ZG_ATLAS") is { } row ? Atlas("fizzogun", "FizzoGun", row.zg_value) : BundlePath.None;

    static BundlePath Atlas(string bundle, string folder, string name) => new($"{bundle}/{name}main", $"Prefabs/{folder}/{name}main/{name}main", name + "main");
}
