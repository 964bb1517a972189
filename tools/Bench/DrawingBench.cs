using System.Numerics;
using SkiaSharp;
using Zuno.Engine;

namespace Zuno.Bench;

/// <summary>Compares a scene of 1,500 pictures and 200 texts in nested panels with a plain loop that draws as many quads. Needs a display.</summary>
static class DrawingBench
{
    const int Panels = 10;
    const int PanelsInPanel = 5;
    const int SpritesInPanel = 30;
    const int LabelsInPanel = 4;
    const int Atlases = 3;

    public static void Run()
    {
        using var meter = new FrameMeter();
        var world = new World(new WorldServices { DataFolder = "", Resources = new BuiltinResources(BuiltinResources.FindFolder()) });
        var labels = Build(world);
        var changes = 0;

        var (scene, sceneTimesPlain, sceneBytes) = meter.Measure(() => meter.Draw(world));
        var quads = meter.Canvas.Quads.Count;
        var calls = meter.Canvas.DrawCalls;
        var (changing, changingTimesPlain, _) = meter.Measure(() =>
        {
            changes++;
            foreach (var label in labels)
                label.Printed = changes % 2 == 0 ? "Stage 124" : "Stage 125";
            meter.Draw(world);
        });

        Console.WriteLine($"# {quads} quads: scene {scene:0.00} ms, with every text changing {changing:0.00} ms");
        Figures.AtMost("scene against a plain loop", sceneTimesPlain, 1.5);
        Figures.AtMost("bytes allocated in an unchanged frame", sceneBytes, 0);
        Figures.AtMost("draw calls", calls, 12);
        Figures.AtMost("scene with every text changing against a plain loop", changingTimesPlain, 1.5);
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
            Texture = new Texture("atlas", size, size, () => SKData.CreateCopy(file)),
            Source = (10, 10, picture, picture),
            Size = new(picture, picture),
            Trimmed = Rect.Around(Vector2.Zero, new(picture, picture)),
        };
    }
}
