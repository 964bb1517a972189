using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>NIBBET, who leads the snake, or a friend behind him.</summary>
public sealed class Snake : Component
{
    const string HintMotion = "NIBBET_DOWN";
    const float HopHeight = 7;
    const float ShakeSeconds = 0.5f;
    const float ShakeWidth = 5;

    public SpriteView m_snakeSprite;
    public ZNSpriteAnimation m_snakeSpriteAnim;
    /// <summary>Shows the ways to go until the first step.</summary>
    public SceneObject m_tutorialObj;

    SnakeSegment segment = null!;
    int m_spriteIndex;
    /// <summary>Where the picture rests, and from where it hops there.</summary>
    Vector2 rest, hopFrom;
    float hop = 1, hopSeconds;

    bool IsHead => segment.Type == SnakeType.NIBBET;

    public void Init(SnakeSegment segment)
    {
        this.segment = segment;
        m_snakeSprite.Atlas = World.Resources.FindAtlas(SnakePictures.AtlasOf(segment.Type));
        rest = m_snakeSprite.Object.Position;
        m_snakeSpriteAnim.AddSpriteNames(HintMotion, maxFrame: 2);
        Gather();
    }

    /// <summary>Stands in the next cell at once; only the picture takes these seconds to get there.</summary>
    public void Move(float seconds)
    {
        hopSeconds = seconds;
        Object.Position = SnakeField.PlaceOf(segment.CellPos);
        hopFrom = SnakeField.PlaceOf(segment.PrevCellPos) - Object.Position;
        hop = 0;
        m_tutorialObj.Active = false;
        SetSprite();
    }

    /// <summary>Turns at once to where the next step will lead.</summary>
    public void Look(SnakeMoveDir direction)
    {
        m_snakeSpriteAnim.Pause();
        m_snakeSprite.SpriteName = SnakePictures.Walking(segment.Type, direction, m_spriteIndex);
        m_snakeSprite.Mirrored = direction == SnakeMoveDir.RIGHT;
    }

    /// <summary>Stands where the run begins or goes on; the head shows that it waits for a direction.</summary>
    public void Gather()
    {
        Object.Position = SnakeField.PlaceOf(segment.CellPos);
        SetSprite();
        m_tutorialObj.Active = IsHead;
        if (IsHead)
            m_snakeSpriteAnim.Play(HintMotion, loop: true);
    }

    public void SetDeath()
    {
        m_snakeSpriteAnim.Pause();
        m_snakeSprite.SpriteName = SnakePictures.Death(segment.Type);
        m_snakeSprite.Mirrored = false;
        StartRoutine(CorShake());
    }

    protected override void OnAnimate(float seconds)
    {
        if (hop >= 1)
            return;
        hop = Math.Min(1, hop + seconds / hopSeconds);
        m_snakeSprite.Object.Position = rest + hopFrom * (1 - hop) + new Vector2(0, HopHeight * MathF.Sin(hop * MathF.PI));
    }

    void SetSprite()
    {
        Look(segment.MoveDir);
        m_spriteIndex++;
        // Friends cover those who stand behind them, the head covers all.
        m_snakeSprite.Depth = SnakeBoard.MAP_HEIGHT - (IsHead ? -1 : segment.CellPos.Y);
    }

    IEnumerator<Wait> CorShake()
    {
        for (var end = World.Time.Now + ShakeSeconds; World.Time.Now <= end;)
        {
            var (sin, cos) = MathF.SinCos(World.LooksRandom.NextSingle() * MathF.Tau);
            m_snakeSprite.Object.Position = rest + new Vector2(cos, sin) * MathF.Sqrt(World.LooksRandom.NextSingle()) * ShakeWidth;
            yield return Wait.NextFrame;
        }
        m_snakeSprite.Object.Position = rest;
    }
}
