using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>What the film shows, on the beats of its music: a toy box opens, its blocks become one line, and everybody comes to play.</summary>
public sealed class IntroFilm : Component
{
    const float Beat = 0.517f;

    public SceneObject box;
    public SceneObject lid;
    public SceneObject row;
    public List<SceneObject> blocks;
    public SceneObject way;
    public SceneObject bursts;
    public SceneObject logo;
    public SceneObject party;
    public List<FigureView> fromTheBox;
    public List<FigureView> guests;
    public List<StrokeView> line;

    double start;

    protected override void OnShown() => StartRoutine(Play());

    IEnumerator<Wait> Play()
    {
        start = World.Time.Now;
        yield return At(0.3f);
        yield return lid.JumpTo(lid.Position, 18, 0.2f);
        yield return lid.JumpTo(lid.Position, 18, 0.2f);
        yield return box.TurnTo(4, 0.35f);
        yield return box.TurnTo(-4, 0.5f);
        yield return box.TurnTo(0, 0.25f);

        yield return At(2.07f);
        lid.TurnTo(200, 0.7f);
        lid.JumpTo(new(-520, 60), 340, 0.7f);
        foreach (var friend in fromTheBox)
        {
            JumpOut(friend.Object, friend.Object.Scale, height: 260, seconds: 0.5f);
            friend.Play("JOY", loop: true);
            yield return Wait.Seconds(Beat);
        }

        yield return At(4.14f);
        row.Active = true;
        foreach (var block in blocks)
        {
            JumpOut(block, Vector2.One, height: 180, seconds: 0.45f);
            yield return Wait.Seconds(Beat / 4);
        }

        yield return At(6.2f);
        yield return way.Count(0, 1, 4 * Beat, share => line.ForEach(stroke => stroke.Share = share)).With(Ease.Linear);

        yield return At(8.28f);
        way.FadeTo(0, Beat);
        foreach (var block in blocks)
        {
            block.ScaleTo(1.3f, Beat / 2).With(Ease.Jump);
            yield return Wait.Seconds(Beat / 2);
        }

        yield return At(11.25f);
        yield return row.ScaleTo(new Vector2(1.06f, 0.92f), 1.1f);

        yield return At(12.41f);
        row.Active = false;
        bursts.Active = true;
        box.ScaleTo(0, 0.3f).With(Ease.InBack);

        yield return At(13.45f - 0.34f);
        foreach (var guest in guests)
        {
            guest.Play("APPEAR");
            guest.Object.Active = true;
            yield return Wait.Seconds(Beat);
        }

        yield return At(16.25f);
        party.Active = logo.Active = true;
        logo.Scale = new(2.2f);
        logo.ScaleTo(1, 0.35f).With(Ease.OutBack);
        foreach (var friend in fromTheBox.Concat(guests))
            friend.Play("CLEAR", loop: true);
    }

    /// <summary>Until this second of the film.</summary>
    Wait At(float second) => Wait.Seconds((float)(start + second - World.Time.Now));

    /// <summary>From the box to the place where it stands in the layout.</summary>
    void JumpOut(SceneObject toy, Vector2 size, float height, float seconds)
    {
        var place = toy.Position;
        toy.WorldPosition = box.WorldPosition;
        toy.Scale = size * 0.3f;
        toy.Active = true;
        toy.ScaleTo(size, seconds);
        toy.JumpTo(place, height, seconds);
    }
}
