/*
 * Draws figures, costumes and effects as sheets of still moments and saves each as a PNG. Every
 * sheet goes through Take, which makes the Sheet inside the camera's callback and calls back once
 * a row. A row makes a new figure or effect for every cell and plays it from its start, in frame
 * steps, up to the time of that cell.
 */
using System.Numerics;
using Zuno.Engine;

namespace Zuno.Sheets;

/// <summary>Plays everything that moves by itself and saves what it looks like.</summary>
sealed class SheetMaker(BuiltinResources resources, PictureCamera camera)
{
    const int RowsOfEffects = 10;
    const float FrameSeconds = 1 / 60f;

    /// <summary>
    /// The order counts: a costume sheet takes two rows a name from the front, so its 14 rows reach
    /// the first seven, up to QF.
    /// </summary>
    static readonly string[] everybody = ["QZ", "QJ", "QW", "QD", "QX", "QY", "QF", "VZ", "ZX"];
    static readonly Color paper = Color.Parse("FFFBF2"), board = Color.Parse("35204F");
    /// <summary>
    /// One area for all figures keeps their scale the same. It reaches 20 below the origin and 600
    /// above.
    /// </summary>
    static readonly Rect figureArea = new(-310, -20, 620, 620);

    readonly FigureLibrary figures = new(resources);
    readonly Sprite white = resources.FindSprite("effects", "white")!;
    /// <summary>
    /// Needs three columns in every line and no key twice, or the constructor throws.
    /// </summary>
    readonly Dictionary<string, string> texts = File.ReadLines("content/strings/effects.tsv")
        .Select(line => line.Split('\t')).ToDictionary(fields => fields[0], fields => fields[2]);

    readonly Font font = new FontBook(resources.PathOf("fonts")).Find("EN");

    /// <summary>One picture a figure: all its animations.</summary>
    public void MakeFigures(IEnumerable<string> names)
    {
        foreach (var name in names.Any() ? names : everybody)
        {
            var outfit = figures.Find(name)!;
            var animations = outfit.Rig.Animations.Where(animation => animation != "LIFE").ToList();
            Take($"figures/{name}", animations.Count, (sheet, row) =>
            {
                sheet.Title(row, animations[row]);
                DrawFigure(sheet, row, outfit, animations[row]);
            });
        }
    }

    /// <summary>One picture a costume: all who have it, in a few animations.</summary>
    public void MakeCostumes(IEnumerable<string> numbers)
    {
        foreach (var number in numbers.Any() ? numbers : ["002", "003", "004", "005", "006", "007"])
        {
            string[] animations = ["JOY", "FAIL"];
            Take($"costumes/{number}", 14, (sheet, row) =>
            {
                sheet.Title(row, everybody[row / 2]);
                DrawFigure(sheet, row, figures.Find(everybody[row / 2], number)!, animations[row % 2]);
            });
        }
    }

    /// <summary>A few pictures a family: all its effects.</summary>
    public void MakeEffects(IEnumerable<string> names)
    {
        var library = new EffectLibrary(resources, figures, new EffectSurroundings
        {
            FontFor = _ => font,
            Translate = text => texts.GetValueOrDefault(text, text),
            PlayingFriend = () => figures.Find("QZ"),
        });
        var effects = names.Any() ? names.Select(name => library.Find(name)!).ToList() : [.. library.Templates];
        for (var first = 0; first < effects.Count; first += RowsOfEffects)
        {
            var page = effects.Skip(first).Take(RowsOfEffects).ToList();
            // Asks for ten rows even on a short last page, so cells keep their size: 23 effects
            // give pages of 10, 10 and 3, the last with seven empty rows.
            Take($"effects/{page[0].Name}", RowsOfEffects, (sheet, row) =>
            {
                if (row < page.Count)
                    DrawEffect(sheet, row, page[row], library.Painter);
            });
        }
    }

    void Take(string name, int rows, Action<Sheet, int> draw) => camera.Take(canvas =>
    {
        var sheet = new Sheet(canvas, font, white, rows);
        for (var row = 0; row < rows; row++)
            draw(sheet, row);
    }, $"build/pictures/{name}.png");

    static void DrawFigure(Sheet sheet, int row, FigureOutfit outfit, string animation)
    {
        for (var moment = 0; moment < Sheet.Moments; moment++)
        {
            // The same seed in every cell gives the same random numbers, so the cells of a row
            // show one run.
            var figure = new Figure(outfit, new Random(1)) { Lives = false };
            figure.Play(animation);
            figure.Restart();
            // Stops short of the end: of a 2.4 second animation the cells show 0, 0.2 and so on to
            // 2.2.
            Play(figure.LengthOf(animation)!.Value * moment / Sheet.Moments, seconds =>
            {
                // Loose parts swing as often as the figure is looked at.
                figure.Step(seconds);
                figure.PointOf("head", default);
            });
            sheet.Draw(row, moment, figureArea, paper, place => figure.Draw(sheet.Canvas, place, Color.White));
        }
    }

    static void DrawEffect(Sheet sheet, int row, EffectTemplate template, EffectPainter painter)
    {
        sheet.Title(row, template.Name);
        var seen = template.Place == Vector2.Zero ? new Rect(-110, -110, 220, 220) : Rect.Around(Vector2.Zero, Sheet.Screen);
        for (var moment = 0; moment < Sheet.Moments; moment++)
        {
            sheet.Draw(row, moment, seen, board, place =>
            {
                var effect = new Effect(template);
                foreach (var node in effect.Nodes)
                    node.Shown = true;
                var time = 0f;
                // The extra 0.1 gives moment 0 a step too, without which its effect would get no
                // place. At a length of 1.2 seconds the cells run from 0.01 to 1.11.
                Play(template.Length * (moment + 0.1f) / Sheet.Moments, seconds =>
                {
                    // What flies is carried by code: here from the lower left to the upper right.
                    time += seconds;
                    var way = template.LooksBack ? (time / template.Length - 0.5f) * new Vector2(160, 160) : Vector2.Zero;
                    // The order matters: first the move within the scene, then the fit into the
                    // cell.
                    effect.Place = Matrix3x2.CreateTranslation(template.Place + way) * place;
                    effect.Step(seconds);
                });
                painter.Now += 10;
                painter.Draw(sheet.Canvas, effect, floor: true, Color.White);
                painter.Draw(sheet.Canvas, effect, floor: false, Color.White);
            });
        }
    }

    /// <summary>
    /// Calls step with whole frames and then the rest: 0.04 seconds become two of 1/60 and one of
    /// about 0.0067. Zero calls nothing.
    /// </summary>
    static void Play(float seconds, Action<float> step)
    {
        for (; seconds > 0; seconds -= FrameSeconds)
            step(Math.Min(seconds, FrameSeconds));
    }
}
