using System.Diagnostics;
using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using SkiaSharp;
using Zuno.Engine;
using Texture = Zuno.Engine.Texture;
using Xna = Microsoft.Xna.Framework;

namespace Zuno.Bench;

/// <summary>Compares a scene of 1,500 pictures and 200 texts in nested panels with a plain loop that draws as many quads. Needs a display.</summary>
static class DrawingBench
{
    const int Panels = 10;
    const int PanelsInPanel = 5;
    const int SpritesInPanel = 30;
    const int LabelsInPanel = 4;
    const int Atlases = 3;
    const int Frames = 200;
    const float FrameSeconds = 1 / 60f;

    public static void Run()
    {
        using var game = new Xna.Game();
        _ = new Xna.GraphicsDeviceManager(game) { GraphicsProfile = GraphicsProfile.HiDef, SynchronizeWithVerticalRetrace = false };
        game.RunOneFrame();
        var device = game.GraphicsDevice;
        using var film = new RenderTarget2D(device, (int)Letterbox.Width, (int)Letterbox.Height);
        device.SetRenderTarget(film);

        using var canvas = new BatchCanvas(device);
        var world = new World(new WorldServices { DataFolder = "", Resources = new BuiltinResources(BuiltinResources.FindFolder()) });
        var labels = Build(world);
        var changes = 0;

        var (scene, sceneBytes) = Measure(film, () => DrawScene(world, canvas));
        var quads = canvas.DrawnQuads;
        var calls = canvas.DrawCalls;
        var (plain, _) = Measure(film, PlainLoop(device, quads));
        var (changing, _) = Measure(film, () =>
        {
            changes++;
            foreach (var label in labels)
                label.Printed = changes % 2 == 0 ? "Stage 124" : "Stage 125";
            DrawScene(world, canvas);
        });

        Console.WriteLine($"# {quads} quads: scene {scene:0.00} ms, with every text changing {changing:0.00} ms, plain loop {plain:0.00} ms");
        Figures.AtMost("scene against a plain loop", scene / plain, 1.5);
        Figures.AtMost("bytes allocated in an unchanged frame", sceneBytes, 0);
        Figures.AtMost("draw calls", calls, 12);
        Figures.AtMost("scene with every text changing against a plain loop", changing / plain, 1.5);
    }

    static List<Label> Build(World world)
    {
        var labels = new List<Label>();
        var sprites = Enumerable.Range(0, Atlases).Select(MakeSprite).ToArray();
        var random = new Random(1);
        for (var i = 0; i < Panels; i++)
        {
            var outer = AddPanel(world.Create("panel"), i, new(600, 1000));
            for (var j = 0; j < PanelsInPanel; j++)
            {
                var inner = AddPanel(new SceneObject("panel", outer), i, new(500, 900));
                for (var k = 0; k < SpritesInPanel; k++)
                {
                    var view = AddAt<SpriteView>(inner, random);
                    view.Sprite = sprites[k % Atlases];
                }
                for (var k = 0; k < LabelsInPanel; k++)
                {
                    var label = AddAt<Label>(inner, random);
                    label.Size = new(160, 40);
                    label.Printed = "Stage 124";
                    label.Outline = Color.Parse("17602A");
                    labels.Add(label);
                }
            }
        }
        return labels;
    }

    static SceneObject AddPanel(SceneObject at, int depth, Vector2 clip)
    {
        var panel = at.Add<Panel>();
        panel.Depth = depth;
        panel.ClipSize = clip;
        return at;
    }

    static T AddAt<T>(SceneObject parent, Random random) where T : Widget, new()
    {
        var place = new SceneObject("widget", parent);
        place.Position = new(random.Next(-240, 240), random.Next(-440, 440));
        return place.Add<T>();
    }

    static Sprite MakeSprite(int index)
    {
        const int size = 256, picture = 40;
        using var bitmap = new SKBitmap(size, size);
        bitmap.Erase(new SKColor(0xFF8040u * (uint)(index + 1) | 0xFF000000));
        var file = bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        return new Sprite
        {
            Name = "block",
            Texture = new Texture("atlas", size, size, () => file),
            Source = (10, 10, picture, picture),
            Size = new(picture, picture),
            Trimmed = Rect.Around(Vector2.Zero, new(picture, picture)),
        };
    }

    static void DrawScene(World world, BatchCanvas canvas)
    {
        world.Frame(FrameSeconds);
        canvas.Begin((int)Letterbox.Width, (int)Letterbox.Height);
        world.Draw(canvas);
        canvas.End();
        world.EndFrame();
    }

    static Action PlainLoop(GraphicsDevice device, int quads)
    {
        var batch = new SpriteBatch(device);
        var texture = new Texture2D(device, 64, 64);
        var places = new Xna.Vector2[quads];
        var random = new Random(1);
        for (var i = 0; i < quads; i++)
            places[i] = new(random.Next(600), random.Next(1000));
        var source = new Xna.Rectangle(0, 0, 20, 20);
        return () =>
        {
            batch.Begin();
            foreach (var place in places)
                batch.Draw(texture, place, source, Xna.Color.White);
            batch.End();
        };
    }

    /// <summary>The milliseconds of a frame on this processor, the median of many, and the bytes that it allocates.</summary>
    static (double Milliseconds, double Bytes) Measure(RenderTarget2D film, Action frame)
    {
        var pixel = new Xna.Color[1];
        var times = new double[Frames];
        for (var i = 0; i < Frames / 2; i++)
            frame();
        long bytes = 0;
        for (var i = 0; i < Frames; i++)
        {
            // Waits until the last frame is painted, for that work isn't the frame's own.
            film.GetData(0, new Xna.Rectangle(0, 0, 1, 1), pixel, 0, 1);
            var before = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            frame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            bytes += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(times);
        return (times[Frames / 2], bytes / (double)Frames);
    }
}
