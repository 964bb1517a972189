using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The steps of the guided tour by their keys. "TUTO_BTN_START" stands for "TUTO_BTN_START_01" and all others with a number; a key that isn't here is a speech in the lobby.</summary>
static class TourSteps
{
    const string NewFriend = "TUTO_GACHA_REWARD";

    /// <summary>Leaves the friend in the room free, and what is new there.</summary>
    const float AboveFriend = 240;

    /// <summary>Leaves the chosen friend free.</summary>
    const float BelowTeam = -180;

    static readonly TourStep lookAround = new(TourStep.Lobby) { IsLight = true, SpeechHeight = AboveFriend };

    static readonly Dictionary<string, TourStep> steps = new()
    {
        ["TUTO_ROUNGE"] = lookAround,
        ["TUTO_BTN_STAGE"] = new(TourStep.Lobby, "BTN_StageStart"),
        ["TUTO_BTN_START_01"] = new(TourStep.Lobby, "PopupGameStart BTN_Start") { Beside = "PopupGameStart ENT_MISSION", LeadsTo = TourStep.Stage },
        ["TUTO_BTN_START"] = new(TourStep.Lobby, "PopupGameStart BTN_Start") { SpeechHeight = BelowTeam, LeadsTo = TourStep.Stage },
        ["TUTO_PLAY"] = new(TourStep.Stage),
        ["TUTO_BTN_CLEARPOP_CLOSE_01"] = new(TourStep.Stage, "ClearUI BTN_Close") { Beside = "ClearUI Marks", SpeechHeight = -340, LeadsTo = TourStep.Lobby },
        ["TUTO_BTN_CLEARPOP_CLOSE"] = new(TourStep.Stage, "ClearUI BTN_Close") { SpeechHeight = -340, LeadsTo = TourStep.Lobby },

        ["TUTO_BTN_GACHA"] = new(TourStep.Lobby, "PanelUIBottom BTN_Gacha"),
        ["TUTO_BTN_PREMIUM"] = new(TourStep.Lobby, "PopupGacha BTN_Premium"),
        ["TUTO_BTN_GACHAGET_CLOSE"] = new(TourStep.Lobby, "PopupGacha BTN_GiftBox")
        {
            IsLight = true,
            IsBusy = static () => World.Current.FindActive<PopupGacha>() is { aniType: not (GachaAnimationType.IDLE or GachaAnimationType.END) },
        },

        ["TUTO_BTN_CHARACTER"] = new(TourStep.Lobby, "PanelUIBottom BTN_Character") { LeadsTo = TourStep.Characters },
        ["TUTO_NEW_CHARACTER"] = new(TourStep.Characters, "TB_Buddy")
        {
            IsChosen = static cell => cell.Get<CharacterItem>()?.CharCode == MasterData.instance.GetTutorialPlayData(NewFriend)?.rewardcode,
        },
        ["TUTO_BTN_SET"] = new(TourStep.Characters, "SelectItem BTN_Use"),
        ["TUTO_CHARACTER_SLOT"] = new(TourStep.Characters, "PopupCharacterSelect OBJ_CharacterSlot2") { Beside = "PopupCharacterSelect Slot2" },
        ["TUTO_CHARACTER_CLOSE"] = new(TourStep.Characters, "OBJ_Title BTN_Close") { LeadsTo = TourStep.Lobby },
        ["TUTO_BTN_LEFT"] = new(TourStep.Lobby, "PopupGameStart BTN_Left")
        {
            Beside = "PopupGameStart OBJ_Team",
            IsNeeded = static () => World.Current.FindActive<CharacterCarousel>()?.m_curCharIndex == 0,
        },

        ["TUTO_SPINNIBBET"] = lookAround,
        ["TUTO_BTN_SPINNIBBET"] = new(TourStep.Lobby, "SpinEventBtn"),
        ["TUTO_BTN_SPINNIBBET_GO"] = new(TourStep.Lobby, "PopupSpinEvent BTN_Go"),
        ["TUTO_BTN_SPINNIBBET_OK"] = new(TourStep.Lobby, "PopupCommonReward BTN_OK")
        {
            IsLight = true,
            IsBusy = static () => World.Current.FindActive<PopupSpinEvent>() is { disableAction: true },
        },
        ["TUTO_BTN_SPINNIBBET_CLOSE"] = new(TourStep.Lobby, "PopupSpinEvent BTN_Close"),

        ["TUTO_BTN_QUEST"] = new(TourStep.Lobby, "PanelUIBottom BTN_Quest"),
        ["TUTO_BTN_NORMAL_GO"] = new(TourStep.Lobby, "PopupMenuQuestList IMG_BtnGo"),

        ["TUTO_POP_REWARD"] = new(TourStep.Lobby) { SpeechHeight = 274, Beside = "PanelUITop OBJ_FlyingIcon" },
        ["TUTO_BTN_1F_HOLD"] = new(TourStep.Lobby, "OBJ_Room BTN_EditRoom") { Beside = "OBJ_Room OBJ_Loading", IsLight = true, SpeechHeight = AboveFriend, LeadsTo = TourStep.Room },
        ["TUTO_ROOM"] = new(TourStep.Room),
        ["TUTO_ROOM_03"] = new(TourStep.Room, "Area8 BTN_Change"),
        ["TUTO_ROOM_04"] = new(TourStep.Room, "PopupRoomBuyDeco TB_Deco") { IsChosen = static cell => cell.Get<RoomBuyDecoItem>() is { m_ownObj.Active: true } },
        // Over when the shop has closed: whoever was refused tries again.
        ["TUTO_ROOM_05"] = new(TourStep.Room, "PopupRoomBuyDeco BTN_Apply") { IsLight = true, SpeechHeight = AboveFriend, LeadsTo = TourStep.Room },
        ["TUTO_BTN_ROOM_CLOSE"] = new(TourStep.Room, "OBJ_Bottom BTN_Close") { IsLight = true, SpeechHeight = AboveFriend, LeadsTo = TourStep.Lobby },
    };

    static readonly TourStep speech = new(TourStep.Lobby);

    public static TourStep Of(string key) => steps.GetValueOrDefault(key) ?? steps.GetValueOrDefault(key.TrimEnd("_0123456789".ToCharArray())) ?? speech;
}
