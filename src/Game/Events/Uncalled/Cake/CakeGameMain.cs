using Zuno.Engine;

namespace Zuno.Game;

public enum CakeGameState { NONE, READY, PLAY, PAUSE, GAMEOVER }

/// <summary>A small game of balance on a pile of cakes. No screen leads to it.</summary>
public sealed class CakeGameMain : Component
{
    const float ReadySeconds = 1;

    float m_prevTimeScale = 1;

    public CakeGameState GameState { get; private set; }

    /// <summary>Only a running game can be paused. A pause leaves the time as it is.</summary>
    public void SetState(CakeGameState state)
    {
        if (state == CakeGameState.PAUSE && GameState is CakeGameState.READY or CakeGameState.GAMEOVER)
            return;
        var before = GameState;
        GameState = state;
        switch (state)
        {
            case CakeGameState.READY:
                World.Time.Scale = 1;
                Invoke(nameof(StartGame), ReadySeconds);
                break;
            case CakeGameState.PLAY when before == CakeGameState.PAUSE:
                World.Time.Scale = m_prevTimeScale;
                break;
            case CakeGameState.PAUSE:
                m_prevTimeScale = World.Time.Scale;
                break;
            case CakeGameState.GAMEOVER:
                World.Time.Scale = 1;
                break;
        }
    }

    public void StartGame() => SetState(CakeGameState.PLAY);

    protected override void OnStarted()
    {
        SceneManager.instance.closeLoadingPopup();
        SetState(CakeGameState.READY);
    }
}
