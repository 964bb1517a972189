using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The gauge of the room makeover. When it is full its button gives the player a single block.</summary>
public sealed class BottomUIWaveDeco : Component, IStagePart
{
    const string Counting = "cl_gauge_count";

    public ProgressBar m_gaugeSlider;
    public SpriteView m_iconSprite;
    public SceneObject m_fingerObj;
    public ZNLabel m_activeLabel;

    Stage stage = null!;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        Object.Active = stage.start.EventType == INGAME_EVENT_TYPE.WAVEDECO;
        m_gaugeSlider.Value = 0;
        if (Object.Active)
            WaveItemReady(false);
    }

    public void WaveGaugeMoves(float to, float seconds)
    {
        if (to > m_gaugeSlider.Value)
        {
            SoundManager.instance.PlaySound(Counting, repeat: true);
            SoundManager.instance.PlaySound("cl_gauge_up");
        }
        m_gaugeSlider.Object.StopTweens();
        m_gaugeSlider.Object.Count(m_gaugeSlider.Value, to, seconds, value => m_gaugeSlider.Value = value)
            .With(Ease.Linear).OnEnd(() => SoundManager.instance.StopSound(Counting));
        SetActiveCount();
    }

    public void WaveItemReady(bool ready)
    {
        m_fingerObj.Active = ready;
        m_iconSprite.SpriteName = ready ? "icon_btn_IT_SGLBLOCK" : "icon_btn_IT_SGLBLOCK_BW";
        if (ready)
            m_activeLabel.SetLiteral("ACTIVE");
        else
            SetActiveCount();
    }

    public void Clicked_Active()
    {
        stage.waveGauge.Clicked_Active();
        if (stage.items.b_ItemUsing)
            BottomItemTipUI.Now.Show(ITEMCODE.IT_SGLBLOCK);
    }

    void SetActiveCount()
    {
        var most = stage.statistics.MaxFeverValue;
        if (!stage.waveGauge.m_isActive)
            m_activeLabel.SetLiteral($"{(int)Math.Min(stage.statistics.FeverValue, most)}/{(int)most}");
    }
}
