using System.Numerics;

namespace Zuno.Engine.Tests;

public class QuadClipperTests
{
    [Theory]
    [InlineData(0, 6 * 6)] // upright
    [InlineData(45, 35.138f)] // two corners of the clip stick out of the turned square
    public void WhatIsLeftLiesInsideAndKeepsItsPicture(float degrees, float area)
    {
        var total = 0f;
        var clip = new Rect(-3, -3, 6, 6);
        var turn = Matrix3x2.CreateRotation(degrees * MathF.PI / 180) * Matrix3x2.CreateTranslation(degrees == 0 ? 0 : 2, 0);
        var clipper = new QuadClipper((in BatchVertex a, in BatchVertex b, in BatchVertex c, in BatchVertex d) =>
        {
            foreach (var corner in new[] { a, b, c, d })
            {
                Assert.True(clip.Grow(0.001f).Contains(corner.Place));
                Assert.InRange(Vector2.Distance(corner.Place, Vector2.Transform(corner.Source, turn)), 0, 0.001f);
            }
            total += Triangle(a, b, c) + Triangle(a, c, d);
        });
        clipper.Reset(Letterbox.Screen);
        clipper.Push(clip);

        clipper.Clip(Corner(-5, 5), Corner(5, 5), Corner(5, -5), Corner(-5, -5));

        Assert.Equal(area, total, 0.01f);

        BatchVertex Corner(float x, float y) => new(Vector2.Transform(new(x, y), turn), 0, 0, new(x, y));
    }

    static float Triangle(BatchVertex a, BatchVertex b, BatchVertex c)
    {
        var (ab, ac) = (b.Place - a.Place, c.Place - a.Place);
        return MathF.Abs(ab.X * ac.Y - ab.Y * ac.X) / 2;
    }
}
