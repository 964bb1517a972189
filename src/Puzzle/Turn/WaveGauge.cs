using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The gauge of the wave-decoration event: rows fill it, and when it is full the player may draw a single block.</summary>
public sealed class WaveGauge(Stage stage)
{
    const float RisePerSecond = 2;
    const float FallPerSecond = 1;

    Routine? move;
    float movesFrom, movesTo;
    double movesSince;
    bool m_isFall;

    public bool IsActive => stage.start.EventType == INGAME_EVENT_TYPE.WAVEDECO;

    /// <summary>The points with which the next stage of the run begins.</summary>
    public float waveDecoIngameTotalPoint { get; private set; }

    /// <summary>The single block is ready.</summary>
    public bool m_isActive { get; private set; }

    /// <summary>How full the gauge looks.</summary>
    float Gauge
    {
        get
        {
            var way = (float)(stage.Clock.Time - movesSince) * (m_isFall ? -FallPerSecond : RisePerSecond);
            return m_isFall ? Math.Max(movesFrom + way, movesTo) : Math.Min(movesFrom + way, movesTo);
        }
    }

    /// <summary>Fills the gauge with what the stage before has left.</summary>
    public void Init()
    {
        if (IsActive && stage.start.WaveDecoTotalPoint > 0)
            AddPoints(stage.start.WaveDecoTotalPoint);
    }

    public void AddPoints(float points)
    {
        stage.statistics.AddFeverValue(points);
        waveDecoIngameTotalPoint = stage.statistics.FeverValue;
        stage.View.WavePointsKept(waveDecoIngameTotalPoint);
        if (!m_isFall && !m_isActive)
            Rise();
    }

    /// <summary>The player taps the full gauge: the next touch places a single block.</summary>
    public void Clicked_Active()
    {
        if (m_isActive && stage.items.MayChoose)
            stage.itemModes.Arm(ITEMCODE.IT_SGLBLOCK);
    }

    /// <summary>The block was placed. What fills the gauge from now on shows when it has run empty.</summary>
    public void ItemUseSuccess()
    {
        stage.itemModes.Used(ITEMCODE.IT_SGLBLOCK);
        stage.View.Sound("IT_SGLBLOCK_use");
        SetActive(false);
        Move(0, isFall: true);
    }

    void SetActive(bool isActive)
    {
        m_isActive = isActive;
        if (!isActive)
            stage.statistics.ResetFeverValue();
        stage.View.WaveItemReady(isActive);
    }

    void Rise() => Move(Math.Min(stage.statistics.GetFeverGaugeValue, 1), isFall: false);

    void Move(float to, bool isFall)
    {
        move?.Stop();
        (movesFrom, movesTo, movesSince, m_isFall) = (Gauge, to, stage.Clock.Time, isFall);
        var seconds = Math.Abs(to - movesFrom) / (isFall ? FallPerSecond : RisePerSecond);
        stage.View.WaveGaugeMoves(to, seconds);
        stage.Clock.Start(ref move, Cor_Move(seconds));
    }

    IEnumerator<Wait> Cor_Move(float seconds)
    {
        yield return Wait.Seconds(seconds);
        if (!m_isFall && movesTo >= 1)
            SetActive(true);
        else if (m_isFall && stage.statistics.FeverValue > 0)
            Rise();
        else
            m_isFall = false;
    }
}
