using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A room of the lobby opens when it is held for a while. A gauge shows how much is missing.</summary>
public sealed class RoomHold : Component
{
    /// <summary>A tap shows no gauge.</summary>
    const float TapSeconds = 0.3f;
    const float GaugeSeconds = 1;
    const string GaugeSound = "deco_hold_gauge";

    public SceneObject m_roomLoadingObj;
    public ProgressBar gauge;

    InputGuard.Hold? guard;
    Routine? holding;
    float m_clickTime;

    /// <summary>The gauge runs.</summary>
    public bool IsBtnPress => m_roomLoadingObj.Active;

    /// <summary>The last touch was too short for a gauge.</summary>
    public bool WasTap { get; private set; }

    public void Press_EditRoom()
    {
        if (SceneManager.instance.GetRunningSceneName() != "Episode" || Object.GetAbove<RoomPages>()?.IsRoomEditClick() == true)
            return;
        WasTap = true;
        guard?.Dispose();
        guard = this.HoldFrontGuard();
        this.Restart(ref holding, FillGauge());
    }

    public void Release_EditRoom()
    {
        ResetEditBtnPress();
        guard?.Dispose();
    }

    /// <summary>The player does something else with the finger that rests on the room.</summary>
    public void ResetEditBtnPress()
    {
        holding?.Stop();
        if (IsBtnPress)
            SoundManager.instance.StopSound(GaugeSound);
        m_roomLoadingObj.Active = false;
    }

    public void ResetEditBtnClickTime() => m_clickTime = 0;

    protected override void OnHidden() => ResetEditBtnPress();

    IEnumerator<Wait> FillGauge()
    {
        yield return Wait.Seconds(TapSeconds);
        WasTap = false;
        SoundManager.instance.PlaySound(GaugeSound);
        SoundManager.instance.PlaySound("tap");
        m_roomLoadingObj.Active = true;
        for (m_clickTime = 0; m_clickTime < GaugeSeconds; m_clickTime += World.Time.Step)
        {
            gauge.Value = m_clickTime / GaugeSeconds;
            yield return Wait.NextFrame;
        }
        ResetEditBtnPress();
        RoomVisit.Go(Object.GetAbove<RoomItem>()!.m_roomData.roomId);
    }
}
