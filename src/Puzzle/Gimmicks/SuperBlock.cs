using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The colour that a super-score mission asks for. It changes every five seconds of play and counts once until then.</summary>
public sealed class SuperBlock(Stage stage)
{
    const int BlockTicks = 5 * StageClock.TicksPerSecond;

    int ticksLeft;

    /// <summary>The colour has been hit already.</summary>
    bool m_isEnableSuperScore;

    public MISSION_SUPERBLOCK m_curSuperBlock { get; private set; }

    /// <summary>Until the next colour.</summary>
    public float SecondsLeft => (float)ticksLeft / StageClock.TicksPerSecond;

    /// <summary>Play begins.</summary>
    public void StartSuperScoreTimer()
    {
        if (stage.goal == EN_CND.SUPERSCORE)
            stage.Clock.Start(CorSuperScoreGauge());
    }

    IEnumerator<Wait> CorSuperScoreGauge()
    {
        while (stage.gameState != GameState.GS_LVLUP)
        {
            if (ticksLeft == 0)
                SetSuperBlock();
            yield return Wait.NextFrame;
            if (!stage.pausing.IsPaused)
                ticksLeft--;
        }
    }

    void SetSuperBlock()
    {
        ticksLeft = BlockTicks;
        m_isEnableSuperScore = false;
        m_curSuperBlock = (MISSION_SUPERBLOCK)stage.Random.Next((int)MISSION_SUPERBLOCK.QZ, (int)MISSION_SUPERBLOCK.QY + 1);
        stage.View.SuperBlockChanged(m_curSuperBlock);
    }

    /// <summary>Whether a burst block is the super block of the moment, and the first one.</summary>
    public bool CheckSuperBlock(EN_DOL kind)
    {
        if (m_isEnableSuperScore || m_curSuperBlock == MISSION_SUPERBLOCK.NONE || ColourOf(kind) != m_curSuperBlock)
            return false;
        m_isEnableSuperScore = true;
        stage.View.SuperBlockHit(stage.statistics.MissionSuperBlockCount + 1);
        return true;
    }

    static MISSION_SUPERBLOCK ColourOf(EN_DOL kind) => kind switch
    {
        EN_DOL.D1 or EN_DOL.I2 or EN_DOL.I3 => MISSION_SUPERBLOCK.QZ,
        EN_DOL.V3 => MISSION_SUPERBLOCK.QD,
        EN_DOL.O4 or EN_DOL.O6 or EN_DOL.U5 => MISSION_SUPERBLOCK.QF,
        EN_DOL.S4 or EN_DOL.S5 => MISSION_SUPERBLOCK.QY,
        EN_DOL.Z4 or EN_DOL.Z5 => MISSION_SUPERBLOCK.QX,
        EN_DOL.J4 or EN_DOL.J5 => MISSION_SUPERBLOCK.QJ,
        EN_DOL.L4 or EN_DOL.L5 => MISSION_SUPERBLOCK.QW,
        _ => MISSION_SUPERBLOCK.NONE,
    };
}

/// <summary>The colours of a super-score mission. Pictures carry the names.</summary>
public enum MISSION_SUPERBLOCK { NONE = 0, QZ, QJ, QW, QD, QF, QX, QY }
