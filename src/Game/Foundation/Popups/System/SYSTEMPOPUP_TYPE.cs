namespace Zuno.Game;

/// <summary>The styles of the system popup.</summary>
public enum SYSTEMPOPUP_TYPE
{
    SYSTEM_OK,
    SYSTEM_OK_CLOSE,
    SYSTEM_CONFIRM_CANCEL,
    SYSTEM_COST,
    SERVER_MAINTAINANCE,
    GACHA_REWARD_COIN,
    INGAME_BUY_ITEM,
    INGAME_BUY_CASH,
    WARNING,
    EQUIP_CHARACTER,
    CHARACTERBREAK,
    QUEST_CHANGE,
    DECO_BUY,
    RESET,
    NEW_TICKET_DECO,
}
