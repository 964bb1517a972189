using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A character that waits. After some rounds of idling comes a gesture.</summary>
public sealed class IdlingFigure
{
    const int IdleRounds = 3;

    static readonly string[] gestures = ["CLEAR", "JOY", "TODAY"];

    int charLoopCount;

    public IdlingFigure(string code, SceneObject parent, Vector2 position, float scale, int sortingOrder)
    {
        Figure = GOHelper.InstantiateCharacter(code, parent, position, new(scale), sortingOrder, PlayOn);
        Figure.Play("IDLE", loop: true);
    }

    public FigureView Figure { get; }

    void PlayOn(string completed)
    {
        if (completed != "IDLE")
        {
            charLoopCount = 0;
            Figure.Play("IDLE", loop: true);
        }
        else if (++charLoopCount > IdleRounds)
        {
            Figure.Play(gestures[Figure.World.LooksRandom.Next(gestures.Length)], loop: false);
        }
    }
}
