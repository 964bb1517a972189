using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Shows what the stages of a room makeover are played for. It stands where the friend does elsewhere.</summary>
public sealed class WaveDecoIcon : Component, IStagePart
{
    public SpriteView img_Deco;

    public void SetUp(Stage stage)
    {
        Object.Active = stage.start.EventType == INGAME_EVENT_TYPE.WAVEDECO;
        if (!Object.Active)
            return;
        if (RewardCode() is { } code)
            GOHelper.SetDecoIcon(img_Deco, code);
        img_Deco.Sprite ??= World.Resources.FindSprite("kit", "deco");
    }

    static string? RewardCode()
    {
        var data = MasterData.instance;
        return RoomMakeoverEvent.Record.Now is { } running
            && data.GetWaveDecoEventData(running.eventCode).GetValueOrDefault("WED_CLEAR_REWARD") is { } rewards
            ? data.GetWaveDecoClearRewardData(rewards.wed_value).GetValueOrDefault(running.waveOrder)?.rewardcode : null;
    }
}
