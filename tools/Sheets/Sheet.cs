using System.Numerics;
using Zuno.Engine;

namespace Zuno.Sheets;

/// <summary>A picture with a row for each motion and twelve moments of it in each row.</summary>
sealed class Sheet(Canvas canvas, Font font, Sprite white, int rows)
{
    public const int Moments = 12;

    const float Left = 44, Gap = 2;

    public Canvas Canvas => canvas;

    public static Vector2 Screen => new(Letterbox.Width, Letterbox.Height);

    Vector2 Cell => new((Letterbox.Width - Left) / Moments, Letterbox.Height / rows);

    public void Title(int row, string text)
    {
        var middle = Middle(row, 0);
        var layout = new TextLayout
        {
            Font = font,
            Text = text,
            Size = 9,
            Align = TextAlign.Left,
            Style = new(Color.White),
            Area = new(-Letterbox.Width / 2 + 2, middle.Y - 20, Left - 4, 40),
        };
        layout.Draw(canvas, Matrix3x2.Identity, Color.White);
    }

    /// <summary>Draws one moment. The part of the scene that shall be seen is fitted into its cell.</summary>
    public void Draw(int row, int moment, Rect seen, Color background, Action<Matrix3x2> draw)
    {
        var area = Rect.Around(Middle(row, moment), Cell).Grow(-Gap / 2);
        var scale = MathF.Min(area.Width / seen.Width, area.Height / seen.Height);
        canvas.Draw(white, area, Matrix3x2.Identity, background);
        canvas.PushClip(area);
        draw(Matrix3x2.CreateTranslation(-seen.Center) * Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(area.Center));
        canvas.PopClip();
    }

    Vector2 Middle(int row, int moment) =>
        new(-Letterbox.Width / 2 + Left + Cell.X * (moment + 0.5f), Letterbox.Height / 2 - Cell.Y * (row + 0.5f));
}
