using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Who stands ready for the stages of an event, as its scene has told.</summary>
static class EventTeam
{
    public static void Take(CharacterData? playing, List<CharacterData>? team, int mailedHearts)
    {
        var user = GlobalDataManager.UserData;
        user.playChaData = playing ?? user.playChaData;
        user.userCharCode = user.playChaData.charCode;
        user.slotCharDataListForStartPacket = team;
        UIManager.instance.heartCountInGiftBox = mailedHearts;
    }
}
