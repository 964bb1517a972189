using SkiaSharp;

namespace Zuno.Engine.Tests;

public sealed class PictureCameraTests : IDisposable
{
    readonly string file = Path.Combine(Directory.CreateTempSubdirectory("zuno").FullName, "picture.png");

    public void Dispose() => Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);

    /// <summary>Ten textures need two batches; each stripe must still show its own.</summary>
    [DisplayFact]
    public void PicturesShowWhereTheyShouldInTheirColours()
    {
        var red = Solid(SKColors.Red);
        var stripes = Enumerable.Range(0, 10).Select(i => Solid(new SKColor((byte)(i * 20), 100, 0))).ToArray();
        using var camera = new PictureCamera(0.5f);

        camera.Take(canvas =>
        {
            canvas.PushClip(new(-320, 0, 320, 568)); // upper left quarter
            Fill(canvas, red, Letterbox.Screen, Color.White);
            canvas.PopClip();
            Fill(canvas, red, new(0, 284, 320, 284), Color.White.WithAlpha(0.5f));
            Fill(canvas, red, new(160, 284, 160, 284), Color.Parse("606060"), add: true);
            for (var i = 0; i < stripes.Length; i++)
                Fill(canvas, stripes[i], new(-320 + 64 * i, -568, 64, 100), Color.White);
        }, file);

        using var picture = SKBitmap.Decode(file);
        Assert.Equal((320, 568), (picture.Width, picture.Height));
        Assert.Equal(new SKColor(255, 0, 0), picture.GetPixel(80, 71));
        Assert.Equal(new SKColor(255, 0, 0), picture.GetPixel(80, 213));
        Assert.InRange(picture.GetPixel(200, 71).Red, 127, 129);
        Assert.InRange(picture.GetPixel(280, 71).Red, 127 + 96, 129 + 96);
        Assert.Equal(SKColors.Black, picture.GetPixel(240, 213));
        Assert.Equal(SKColors.Black, picture.GetPixel(80, 355));
        for (var i = 0; i < stripes.Length; i++)
            Assert.Equal(new SKColor((byte)(i * 20), 100, 0), picture.GetPixel(16 + 32 * i, 560));
    }

    /// <summary>The ninth texture is made while the last of the eight before it stays in its slot.</summary>
    [DisplayFact]
    public void ANewPictureDoesntTakeThePlaceOfOneOnShow()
    {
        var known = Enumerable.Range(0, 8).Select(_ => Solid(SKColors.Red)).ToArray();
        using var camera = new PictureCamera(0.1f);
        camera.Take(canvas =>
        {
            foreach (var texture in (Texture[])[.. known, Solid(SKColors.Blue), .. known[1..]])
                Fill(canvas, texture, Letterbox.Screen, Color.White);
        }, file);
        using var picture = SKBitmap.Decode(file);
        Assert.Equal(SKColors.Red, picture.GetPixel(30, 50));
    }

    /// <summary>Its box reaches into the clip area, the picture itself doesn't.</summary>
    [DisplayFact]
    public void ATurnedPictureBesideTheCornerOfAPanelIsLeftOut()
    {
        using var camera = new PictureCamera(0.1f);
        camera.Take(canvas =>
        {
            Fill(canvas, Solid(SKColors.Blue), Letterbox.Screen, Color.White);
            canvas.PushClip(new(0, 0, 100, 100));
            canvas.Quad(Solid(SKColors.Red), (0, 0, 4, 4), new(60, 150), new(150, 240), new(240, 150), new(150, 60), Color.White, Color.White);
            canvas.PopClip();
        }, file);
        Assert.Equal(1, camera.DrawCalls);
        using var picture = SKBitmap.Decode(file);
        Assert.Equal(SKColors.Blue, picture.GetPixel(40, 50));
    }

    [DisplayFact]
    public void WhatNothingShowsAnyLongerGivesItsMemoryBack()
    {
        var (seldom, always) = (Solid(SKColors.Red), Solid(SKColors.Blue));
        using var camera = new PictureCamera(0.1f);
        var uploads = new TextureUploads(camera.Device);
        uploads.Upload(seldom);
        for (var frame = 0; frame < 1000; frame++)
        {
            uploads.BeginFrame();
            uploads.Upload(always);
            Assert.True(frame > 60 || seldom.Device != null);
        }
        Assert.Null(seldom.Device);
        Assert.NotNull(always.Device);
        Assert.NotNull(uploads.Upload(seldom));
    }

    /// <summary>The frames go on meanwhile.</summary>
    [DisplayFact]
    public void WhatOpensComesWithItsPictures()
    {
        using var isRead = new ManualResetEventSlim();
        var picture = new Texture("late", 4, 4, () =>
        {
            isRead.Wait();
            return SKData.Empty;
        });
        var world = TestWorld.Create();
        using var camera = new PictureCamera(0.1f);
        using var canvas = new BatchCanvas(camera.Device, canWait: true);
        Assert.Equal(0, QuadsOfFrame());
        var opened = world.Create("popup");
        opened.Add<TextureView>().Texture = picture;
        world.Drawing.ShowWhenRead(opened);
        Assert.Equal(0, QuadsOfFrame());
        Assert.True(world.Drawing.IsComing(opened));
        isRead.Set();
        Assert.True(SpinWait.SpinUntil(() => QuadsOfFrame() == 1, TimeSpan.FromSeconds(10)));

        int QuadsOfFrame()
        {
            canvas.Begin(64, 113);
            world.Draw(canvas);
            return canvas.Quads.Count;
        }
    }

    /// <summary>The second frame knows that nothing shines through, and leaves out what lies below; not when a clip cuts the picture.</summary>
    [DisplayFact]
    public void WhatAPictureHidesIsntDrawn()
    {
        var (ground, wall) = (Solid(SKColors.Blue), Solid(SKColors.Red, SKAlphaType.Opaque));
        using var camera = new PictureCamera(0.1f);
        foreach (var (clip, isAlone, left) in ((Rect, bool, SKColor)[])[(Letterbox.Screen, false, SKColors.Red), (Letterbox.Screen, true, SKColors.Red), (new(0, -568, 320, 1136), false, SKColors.Blue)])
        {
            camera.Take(canvas =>
            {
                foreach (var texture in (Texture[])[ground, Solid(SKColors.Green), Solid(SKColors.Green), ground])
                    Fill(canvas, texture, Letterbox.Screen, Color.White);
                canvas.PushClip(clip);
                Fill(canvas, wall, Letterbox.Screen, Color.White);
                canvas.PopClip();
            }, file);
            using var picture = SKBitmap.Decode(file);
            Assert.Equal((left, SKColors.Red), (picture.GetPixel(10, 50), picture.GetPixel(54, 50)));
            Assert.Equal(isAlone, camera.DrawCalls == 1);
        }
    }

    /// <summary>The third frame doesn't even ask what lies below the wall; the fourth must.</summary>
    [DisplayFact]
    public void WhatWasHiddenShowsWhenTheWallGrowsClear()
    {
        var world = TestWorld.Create();
        Add(Solid(SKColors.Blue));
        var wall = Add(Solid(SKColors.Red, SKAlphaType.Opaque));
        using var camera = new PictureCamera(0.1f);
        foreach (var (opacity, red) in ((float, int)[])[(1, 255), (1, 255), (1, 255), (0.5f, 128), (0, 0), (1, 255)])
        {
            wall.Object.Alpha = opacity;
            camera.Take(world, file);
            using var picture = SKBitmap.Decode(file);
            Assert.InRange(picture.GetPixel(30, 50).Red, red - 1, red + 1);
            Assert.InRange(picture.GetPixel(30, 50).Blue, 254 - red, 256 - red);
        }

        TextureView Add(Texture texture)
        {
            var view = world.Create("picture").Add<TextureView>();
            (view.Texture, view.Size) = (texture, Letterbox.Screen.Size);
            return view;
        }
    }

    /// <summary>As in low quality, where the large page takes half of its memory.</summary>
    [DisplayFact]
    public void ATextureMayBeSmallerThanItsFile()
    {
        var half = new Texture("half", 4, 4, static () =>
        {
            using var bitmap = new SKBitmap(8, 8);
            bitmap.Erase(SKColors.Red);
            bitmap.Erase(SKColors.Blue, new(4, 0, 8, 8));
            return bitmap.Encode(SKEncodedImageFormat.Png, 100);
        });
        using var camera = new PictureCamera(0.1f);
        camera.Take(canvas => Fill(canvas, half, Letterbox.Screen, Color.White), file);
        Assert.Equal(4, half.Device!.Width);
        using var picture = SKBitmap.Decode(file);
        Assert.Equal((SKColors.Red, SKColors.Blue), (picture.GetPixel(10, 50), picture.GetPixel(54, 50)));
    }

    /// <summary>A small window takes half of the pixels, from a file of their own. When it grows, as many come beside the game as it shows then.</summary>
    [DisplayFact]
    public void ALargerWindowGetsFinerPictures()
    {
        var widthsRead = new List<int>();
        var fine = new Texture("fine", 64, 64, () => Read(64)) { PixelsPerUnit = 2, ReadSmallFile = () => Read(32) };
        using var camera = new PictureCamera(0.1f);
        var uploads = new TextureUploads(camera.Device) { PixelsPerUnit = 1 };
        Assert.Equal(32, uploads.Upload(fine).Width);
        uploads.PixelsPerUnit = 1.5f;
        Assert.Equal(32, uploads.Upload(fine).Width);
        Assert.True(SpinWait.SpinUntil(() =>
        {
            uploads.BeginFrame();
            return uploads.Upload(fine).Width == 48; // each frame shows it
        }, TimeSpan.FromSeconds(10)));
        Assert.Equal([32, 64], widthsRead);

        SKData Read(int width)
        {
            widthsRead.Add(width);
            using var bitmap = new SKBitmap(width, width);
            return bitmap.Encode(SKEncodedImageFormat.Png, 100);
        }
    }

    /// <summary>Another version of the window library may not let us ask for them any more, and only fine displays would show it.</summary>
    [DisplayFact]
    public void AWindowGetsAllPixelsOfItsDisplay()
    {
        FineWindows.Allow();
        using var game = new Microsoft.Xna.Framework.Game();
        Assert.NotEqual(0u, Sdl.SDL_GetWindowFlags(game.Window.Handle) & Sdl.AllowHighDensity);
    }

    static void Fill(Canvas canvas, Texture texture, Rect area, Color tint, bool add = false) =>
        canvas.Quad(texture, (0, 0, 4, 4), new(area.X, area.Top), new(area.Right, area.Top), new(area.Right, area.Y), new(area.X, area.Y), tint, tint, add);

    static Texture Solid(SKColor color, SKAlphaType alpha = SKAlphaType.Premul) => new("solid", 4, 4, () =>
    {
        using var bitmap = new SKBitmap(4, 4, SKColorType.Rgba8888, alpha);
        bitmap.Erase(color);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100);
    });
}

/// <summary>A test that draws for real, on a virtual screen too.</summary>
sealed class DisplayFactAttribute : FactAttribute
{
    public DisplayFactAttribute()
    {
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
            Skip = "There is no display";
    }
}
