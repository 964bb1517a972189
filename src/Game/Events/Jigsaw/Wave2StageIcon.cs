using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A wave on the way to the picture, with the friend who waits there and how often it was played.</summary>
public sealed class Wave2StageIcon : StageIcon
{
    const int FigureOrder = 103;
    const float FigureScale = 0.24f;
    /// <summary>A friend stands in the way of the plays below the plate, so they move up to its edge.</summary>
    const float CountRise = 81.5f;

    public SceneObject m_rewardCharTr, m_countPlace, m_countEffectObj, obj_ClearRewardEffect;
    public ZNLabel m_countLabel;

    int clearCount;
    string rewardCode = "";

    /// <summary>Raised when the player may play this wave.</summary>
    public event Action<int>? Chosen;

    static int MostPlays => MasterData.instance.Settings.Value("WE2_PLAY_COUNT_MAX");

    /// <param name="openWave">The number of the wave to clear next.</param>
    /// <param name="waves">How many there are.</param>
    /// <param name="isStillClosed">It opens later, before the player's eyes.</param>
    public void Init(Wave2StageInfo wave, EventReward reward, int openWave, int waves, bool isStillClosed)
    {
        Object.Active = true;
        (index, clearCount, rewardCode) = (wave.waveOrder - 1, wave.clearCount, reward.rewardCode);
        m_countEffectObj.Active = obj_ClearEvent.Active = false;
        if (wave.waveOrder < openWave)
            Style_AlreadyOpenStage(waves, isStarBgActive: false);
        else if (wave.waveOrder == openWave && !isStillClosed)
            Style_OpenStage(waves, animate: false);
        else
            Style_CloseStage(waves);
        Set_Star(0);
        m_countLabel.SetLiteral($"{clearCount} / {MostPlays}");
        ShowReward(clearCount < MostPlays ? reward : null);
        obj_ClearRewardEffect.Active = wave.waveOrder == waves;
    }

    public void ShowCountUp()
    {
        m_countEffectObj.Active = true;
        SoundManager.instance.PlaySound("event_wave2_count");
    }

    public void Clicked_Wave2StageIcon()
    {
        var cleared = JigsawState.Now.wave2ClearWaveOrder;
        if (index < cleared && !JigsawState.Now.wave2IsAllClear)
            Message.Tell("WE2_ALERT_RETRY");
        else if (clearCount >= MostPlays)
            Message.Tell("WE2_ALERT_COMPLETE", MasterData.instance.getString(rewardCode));
        else if (index <= cleared)
        {
            SoundManager.instance.PlaySound("stage_tap");
            Chosen?.Invoke(index);
        }
    }

    void ShowReward(EventReward? reward)
    {
        GOHelper.destroyChildren(m_rewardCharTr);
        var isFriend = reward is { rewardType: "CHAR" };
        obj_ClearReward.Set_ClearReward(isFriend ? null : reward, boxImg: "");
        obj_ClearReward.ShowClearRewardIcon();
        m_countPlace.Active = reward == null || isFriend;
        if (!isFriend)
            return;
        obj_ClearReward.Object.Active = true;
        obj_ClearReward.Get<PositionTween>()!.Enabled = false;
        obj_ClearReward.img_ClearRewardItem.Object.Active = obj_ClearReward.obj_Count.Active = false;
        GOHelper.InstantiateCharacter(reward!.rewardCode, m_rewardCharTr, new Vector2(0, -55), new Vector2(FigureScale), FigureOrder);
        m_countPlace.Position += new Vector2(0, CountRise);
    }
}
