using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>What lies on the floor of one cell, and the block that it shows: a block maker's next one, a tower's rocket.</summary>
sealed class TilePicture(Tile tile, Vector2 at, BlockClips clips, BoardEffects effects)
{
    /// <summary>From one arrow of a belt to the next, and how many units belts run in a second.</summary>
    const float ArrowPitch = 22, BeltSpeed = 18;

    const float ChildSize = 0.6f;
    const float ChildSwing = 1.5f;
    const float ChildSwingSeconds = 1;

    readonly ClipTrack behind = new(), front = new(), passing = new();
    TileLook look;
    Effect? loop;
    BlockPicture? child;
    double time;

    public bool ShowsChild { get; set; } = true;

    /// <summary>Takes over the tile as it is now.</summary>
    public void Refresh()
    {
        var now = TileLooks.Of(tile);
        if (now.Loop != look.Loop)
        {
            effects.Stop(loop);
            loop = now.Loop == null ? null : effects.Play(now.Loop, at);
        }
        if (now.Behind != look.Behind)
            behind.Play(Find(now.Behind));
        if (now.Front != look.Front)
            front.Play(Find(now.Front));
        look = now;
        if (child?.Block != tile.blockChild)
            child = tile.blockChild == null ? null : new BlockPicture(tile.blockChild, clips) { Scale = ChildSize };
        child?.Play(BlockAnimationState.FIRM);
        child?.PlayCap(CapsuleAnimationState.FIRM);
    }

    /// <summary>A block goes through the pipe.</summary>
    public void playPassingAnimation()
    {
        front.Play(Find(TileLooks.PipeName(tile)));
        passing.Play(Find(TileLooks.PassingName(tile)));
    }

    /// <summary>Shows or hides a layer of the effect that goes on here.</summary>
    public void ShowLayer(string path, bool shown) => loop?.Find(path)?.Shown = shown;

    public void PlayLoop(string state) => loop?.Play(state);

    public void Step(float seconds)
    {
        time += seconds;
        behind.Step(seconds);
        front.Step(seconds);
        if (passing.Step(seconds))
            passing.Play(null);
        child?.Step(seconds);
    }

    public void DrawBehind(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        var place = Matrix3x2.CreateTranslation(at) * toWorld;
        if (look.Turn != 0)
            place = Matrix3x2.CreateRotation(look.Turn * (MathF.PI / 180)) * place;
        if (look.IsBelt)
            DrawBelt(canvas, behind.Picture!, (float)(time * BeltSpeed % ArrowPitch), place, alpha);
        else
            behind.Draw(canvas, place, alpha);
        if (child == null || !ShowsChild)
            return;
        var lift = 6 + ChildSwing * MathF.Sin((float)(time % ChildSwingSeconds / ChildSwingSeconds) * MathF.Tau);
        child.Draw(canvas, Matrix3x2.CreateTranslation(at + new Vector2(0, lift)) * toWorld, alpha);
    }

    public void DrawFront(Canvas canvas, in Matrix3x2 toWorld, float alpha)
    {
        var place = Matrix3x2.CreateTranslation(at) * toWorld;
        front.Draw(canvas, place, alpha);
        // The arrow tells where the block comes out.
        passing.Draw(canvas, Matrix3x2.CreateRotation(TileLooks.SideOf(tile) * (MathF.PI / 2)) * place, alpha);
    }

    /// <summary>What leaves the cell on the right comes in on the left.</summary>
    static void DrawBelt(Canvas canvas, Sprite belt, float shift, Matrix3x2 place, float alpha)
    {
        var area = belt.Trimmed;
        var pixels = belt.Source.Width / area.Width;
        DrawPart(area.Width - shift, shift, 0);
        DrawPart(0, area.Width - shift, shift);

        void DrawPart(float from, float width, float to)
        {
            var (x, y, _, height) = belt.Source;
            var (left, right) = (area.X + to, area.X + to + width);
            var tint = Color.White.WithAlpha(alpha);
            canvas.Quad(belt.Texture, (x + from * pixels, y, width * pixels, height),
                Vector2.Transform(new(left, area.Top), place), Vector2.Transform(new(right, area.Top), place),
                Vector2.Transform(new(right, area.Y), place), Vector2.Transform(new(left, area.Y), place), tint, tint);
        }
    }

    SpriteClip? Find(string? name) => name == null ? null : clips.Find(name);
}
