using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Something that gets in the snake's way: it comes out, stays, and may leave.</summary>
public abstract class SnakeGimmick(string name, int frames) : Component
{
    const int IdleFrames = 2;

    public ZNSpriteAnimation m_spriteAnim;

    public void SetMove(CellPos at)
    {
        Object.Position = SnakeField.PlaceOf(at);
        Object.Active = true;
        m_spriteAnim.AddSpriteNames(name + "_Open", frames);
        m_spriteAnim.AddSpriteNames(name + "_Idle", IdleFrames);
        Play("_Open", frames, () =>
        {
            m_spriteAnim.framesPerSecond = IdleFrames;
            m_spriteAnim.Play(name + "_Idle", loop: true);
        });
        SoundManager.instance.PlaySound("event_snake_obstacle");
    }

    public void CellClose()
    {
        m_spriteAnim.AddSpriteNames(name + "_Close", [.. Enumerable.Range(1, frames).Select(frame => $"{name}_Open_{frames - frame:D2}")]);
        Play("_Close", frames);
    }

    void Play(string motion, int framesPerSecond, Action? then = null)
    {
        m_spriteAnim.framesPerSecond = framesPerSecond;
        m_spriteAnim.Play(name + motion, animEnd: then);
    }
}

/// <summary>Spilled milk.</summary>
public sealed class SnakeMilk() : SnakeGimmick("Milk", frames: 4);

/// <summary>It covers four cells and goes home after a while.</summary>
public sealed class SnakeSpooky() : SnakeGimmick("Spooky", frames: 6);
