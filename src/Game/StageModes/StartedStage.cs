using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What the server tells about a started stage, whatever its mode.</summary>
public sealed record StartedStage(int inMysteryBoxEvent, int inChurrosEvent, int skillFailCount)
{
    public int? heartInGiftbox { get; init; }

    /// <summary>The stage of the map that is played, from 1, where the mode has no stages of its own.</summary>
    public int? realStage { get; init; }

    public long adContinueCoolTime { get; init; }
    public long? cbuTurnBuffTime { get; init; }
    public long? cbuContinueBuffTime { get; init; }

    public static StartedStage OnMap(ToC_stagestart reply) => new(reply.inMysteryBoxEvent, reply.inChurrosEvent, reply.skillFailCount)
    {
        adContinueCoolTime = reply.adContinueCoolTime,
        cbuTurnBuffTime = reply.cbuTurnBuffTime, cbuContinueBuffTime = reply.cbuContinueBuffTime,
    };

    /// <summary>Hands it all to the play that begins, and goes to its scene.</summary>
    public void Enter(string charCode)
    {
        var user = GlobalDataManager.UserData;
        user.userCharCode = TeamSlots.Playing = charCode;
        user.playChaData = user.slotCharDataListForStartPacket?.Find(character => character.charCode == charCode) ?? user.playChaData;
        if (realStage is { } stage)
            user.userCurStage = stage - 1;
        if (heartInGiftbox is { } hearts)
            UIManager.instance.heartCountInGiftBox = hearts;
        GlobalDataManager.keyBlockGen = inMysteryBoxEvent == 1;
        var play = PlayState.Now;
        play.inChurrosEvent = play.isGameStartFromSpecialQuest ? 0 : inChurrosEvent;
        play.skillFailCount = skillFailCount;
        play.beforeGameStartMyCoin = user.userCoin;
        (play.adContinueCoolTime, play.adContinueStartTime) = (adContinueCoolTime, World.Current.Time.UnixNow);
        GlobalDataManager.cbuTurnBuffTime = cbuTurnBuffTime ?? Remaining.Of(GlobalDataManager.cbuTurnBuffTime, GlobalDataManager.cbuStartTime);
        GlobalDataManager.cbuContinueBuffTime = play.freeContinueBuffTime = cbuContinueBuffTime ?? Remaining.Of(GlobalDataManager.cbuContinueBuffTime, GlobalDataManager.cbuStartTime);
        GlobalDataManager.cbuStartTime = play.adContinueStartTime;
        SceneManager.instance.ChangeScene("Ingame");
    }
}
