using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

public enum CakePlayerState { NONE, IDLE, JUMP, INCLINE, FALL }

/// <summary>The friend on the cakes. He jumps when the screen is touched, and must not fall over.</summary>
public sealed class CakePlayer : Component
{
    const float JUMP_SPEED = 15;
    const float GAMEOVER_ANGLE = 45;
    const float InclineAngle = 5;
    const float LowestHeight = -2;
    /// <summary>Units of the screen in one of the body.</summary>
    const float UnitSize = 60;

    Vector2 start;

    public CakeBody m_rb2D { get; } = new();

    public CakePlayerState m_playerState { get; private set; }

    /// <summary>From a jump to the next collision.</summary>
    public bool IsJump { get; private set; }

    public bool m_isGround { get; private set; }

    CakeGameMain Main => Object.GetAbove<CakeGameMain>()!;

    protected override void OnCreated()
    {
        start = Object.Position;
        m_playerState = CakePlayerState.IDLE;
        m_rb2D.Collided += OnCollision;
    }

    protected override void OnFrame()
    {
        m_rb2D.Step(World.Time.Step);
        Object.Position = start + new Vector2(0, m_rb2D.Height * UnitSize);
        Object.Rotation = m_rb2D.Angle;
        if (Main.GameState != CakeGameState.PLAY)
            return;
        var angle = MathF.Abs(m_rb2D.Angle);
        if (m_playerState == CakePlayerState.JUMP && m_rb2D.Speed <= 0)
            m_playerState = CakePlayerState.IDLE;
        if (m_playerState == CakePlayerState.IDLE && angle >= InclineAngle)
            m_playerState = CakePlayerState.INCLINE;
        if (angle >= GAMEOVER_ANGLE || m_rb2D.Height < LowestHeight)
            Main.SetState(CakeGameState.GAMEOVER);
        if (!IsJump && World.Input is { Touches: 1, Pressed: true })
            Jump();
    }

    void Jump()
    {
        m_playerState = CakePlayerState.JUMP;
        IsJump = true;
        m_rb2D.Push(JUMP_SPEED);
    }

    void OnCollision(string tag)
    {
        if (Main.GameState == CakeGameState.PLAY)
            IsJump = false;
        if (Main.GameState != CakeGameState.GAMEOVER)
            return;
        m_playerState = CakePlayerState.FALL;
        m_isGround |= tag.Contains("GROUND");
    }
}
