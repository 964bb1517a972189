/*
 * Turns the animations of one figure into what is drawn. Arrange must run first: it rebuilds the
 * pose, the shown pictures and the drawing order from nothing, and Draw and Corners then read
 * them. Only the friend's place and its hovering carry over from one call to the next, besides
 * what Pose keeps for itself.
 */
using System.Numerics;

namespace Zuno.Engine;

/// <summary>What one figure looks like at this moment: the places of its parts, the pictures they show and their order.</summary>
internal sealed class FigureBody(FigureRig rig)
{
    const float FriendDelaySeconds = 0.1f, FriendHoverSeconds = 2.4f, FriendHover = 5;

    /// <summary>
    /// Both are indexed by part.Index and hold numbers into part.Pictures; wished is scratch space
    /// for Blink.
    /// </summary>
    readonly int[] shown = new int[rig.Parts.Count], wished = new int[rig.Parts.Count];
    readonly FigureOrder[] order = new FigureOrder[rig.Parts.Count];
    readonly FigurePart[] drawn = [.. rig.Drawn];
    /// <summary>
    /// Null means not placed yet, so the friend starts right at its target instead of gliding
    /// there.
    /// </summary>
    Vector2? friendAt;
    float hover;

    public FigurePose Pose { get; } = new(rig);

    /// <summary>Forgets where loose parts and friends were.</summary>
    public void Settle()
    {
        Pose.Settle();
        friendAt = null;
    }

    public void Arrange(FigureTrack main, FigureTrack? life, FigureOutfit outfit, float seconds)
    {
        Pose.Reset();
        Array.Clear(shown);
        Array.Fill(order, FigureOrder.Own);
        main.AddTo(Pose.Values, shown, order);
        if (life?.Motion is { } breath)
        {
            // Life comes after main, because Blink may fill in only those pictures that main left
            // at 0.
            breath.AddTo(Pose.Values, life.Time, 1);
            Blink(breath, life.Time);
        }
        Pose.Arrange(seconds);
        Sort();
        // Needs the places that Pose.Arrange has just worked out, so it comes last.
        if (outfit.Friend is { } friend)
            FollowWith(friend, seconds);
    }

    /// <summary>The corners of the picture that a part shows, in the drawing's space.</summary>
    public bool Corners(FigurePart part, Span<Vector2> corners)
    {
        if (part.Pictures.Count == 0)
            return false;
        part.Pictures[shown[part.Index]].Corners(Pose.PlaceOf(part), corners);
        return true;
    }

    public void Draw(Canvas canvas, FigureOutfit outfit, in Matrix3x2 toScene, Color tint)
    {
        foreach (var part in drawn)
        {
            foreach (var layer in outfit[part])
            {
                // Alphas of hidden parts are added up and can pass 1.
                var alpha = Math.Min(1, Pose.AlphaOf(layer.Part));
                if (alpha <= 0)
                    continue;
                var light = Pose.LightOf(layer.Part);
                var color = tint * layer.Tint * new Color(light, light, light, alpha);
                if (layer.Worn is { } worn)
                    worn.Draw(canvas, PlaceOfWorn(worn, layer.Part, worn == outfit.Friend?.Worn) * toScene, color);
                else
                    layer.Part.Pictures[shown[layer.Part.Index]].Draw(canvas, Pose.PlaceOf(layer.Part) * toScene, color);
            }
        }
    }

    // Tools and friends are carried along, but neither turned nor squashed.
    Matrix3x2 PlaceOfWorn(FigurePicture picture, FigurePart part, bool isFriend)
    {
        if (picture.Pivot is not { } pivot)
            return Pose.PlaceOf(part);
        // Takes just the distance that the pivot has moved: from (10, 0) to (12, 5) gives a shift
        // of (2, 5), whatever the part's turn or scale.
        var moved = Vector2.Transform(pivot, Pose.PlaceOf(part)) - pivot;
        if (isFriend)
            moved = friendAt!.Value + new Vector2(0, FriendHover * MathF.Sin(MathF.Tau * hover / FriendHoverSeconds));
        return Matrix3x2.CreateTranslation(moved);
    }

    void FollowWith(FigureOutfit.Layer friend, float seconds)
    {
        var pivot = friend.Worn!.Pivot!.Value;
        var target = Vector2.Transform(pivot, Pose.PlaceOf(friend.Part)) - pivot;
        // Wraps after one full sine wave, so the hovering doesn't jump.
        hover = (hover + seconds) % FriendHoverSeconds;
        // The gap to the target shrinks by a factor of e every 0.1 seconds: about 37% is left
        // after that time. Using the exponential makes this independent of the frame rate for a
        // resting target, and 0 seconds change nothing.
        friendAt = friendAt is { } at ? Vector2.Lerp(target, at, MathF.Exp(-seconds / FriendDelaySeconds)) : target;
    }

    /// <summary>Open eyes may blink; a face that shows something else keeps it.</summary>
    void Blink(FigureMotion breath, float time)
    {
        // ChoosePictures leaves parts without a wish untouched, so the wishes of the last call
        // would otherwise remain.
        Array.Clear(wished);
        breath.ChoosePictures(wished, time);
        for (var i = 0; i < shown.Length; i++)
            shown[i] = shown[i] == 0 ? wished[i] : shown[i];
    }

    void Sort()
    {
        // Starts from the rig's order each time, so moves don't pile up over frames. The loop
        // walks rig.Drawn because drawn changes under it; later moves see the results of earlier
        // ones.
        rig.Drawn.CopyTo(drawn, 0);
        foreach (var part in rig.Drawn)
        {
            var place = order[part.Index];
            if (place.Beside < 0)
                continue;
            var from = Array.IndexOf(drawn, part);
            var to = Array.IndexOf(drawn, rig.Parts[place.Beside]) + (place.After ? 1 : 0);
            // Taking the part out shifts what follows down by one, hence --to. In A B C D, putting
            // A after C has from 0 and to 3; B and C move down and A lands at 2: B C A D.
            if (from < to)
                Array.Copy(drawn, from + 1, drawn, from, --to - from);
            else
                Array.Copy(drawn, to, drawn, to + 1, from - to);
            drawn[to] = part;
        }
    }
}
