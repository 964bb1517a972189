using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>GIMO runs in and praises the player who swept the board empty.</summary>
public sealed class GoodJob : Component, IStagePart
{
    const string Friend = "C_ZX01_001";
    const int Order = 20;
    const float RunSeconds = 0.5f, HurrySeconds = 0.25f;
    const float BulletDelaySeconds = 0.4f, BulletSeconds = 1;
    const float StaySeconds = 1.1f;

    static readonly Vector2 outside = new(-490, -442), place = new(-225, -442);

    FigureView? figure;
    SceneObject? speech;

    public bool IsHere => figure?.Object.Alive() == true;

    public void BoardSwept(bool scores)
    {
        StopRoutines();
        Vanish();
        figure = GOHelper.InstantiateCharacter(Friend, Object, outside, new(0.66f), Order);
        speech = EffectHelper.instantiateEffect("MotionSpeech");
        EffectHelper.Replay("Goodjob_lighting");
        SoundManager.instance.PlaySound("game_ct_run_goodjob", delay: 0.25f);
        StartRoutine(Cor_Praise(figure, scores));
    }

    /// <summary>Whoever plays on sees the whole board.</summary>
    public void CellTraced()
    {
        if (!IsHere || speech == null)
            return;
        StopRoutines();
        speech.Destroy();
        speech = null;
        StartRoutine(Cor_Leave(figure!, HurrySeconds));
    }

    IEnumerator<Wait> Cor_Praise(FigureView friend, bool scores)
    {
        friend.Play("WALK", loop: true);
        yield return friend.Object.MoveTo(place, RunSeconds);
        friend.Play("JOY", loop: true);
        if (scores)
        {
            yield return Wait.Seconds(BulletDelaySeconds);
            Flights.Fly("Particle_goodjob_bullet_char_to_score", place + new Vector2(0, 120), StagePlaces.Score, BulletSeconds);
        }
        yield return Wait.Seconds(StaySeconds);
        yield return Wait.Run(Cor_Leave(friend, RunSeconds));
    }

    IEnumerator<Wait> Cor_Leave(FigureView friend, float seconds)
    {
        friend.Play("WALK", loop: true);
        friend.Object.StopTweens();
        yield return friend.Object.MoveTo(outside, seconds).With(Ease.InQuad);
        Vanish();
    }

    void Vanish()
    {
        figure?.Object.Destroy();
        speech?.Destroy();
        figure = null;
    }
}
