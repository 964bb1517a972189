using System.Diagnostics;
using Microsoft.Xna.Framework.Graphics;

namespace Zuno.Engine;

/// <summary>Brings textures to the graphics device, and takes those away that nothing shows any longer.</summary>
sealed class TextureUploads(GraphicsDevice device)
{
    const int FramesKept = 5 * 60; // what closes often opens again soon
    const int PixelsInFrame = 1 << 19;
    const float Step = 0.125f, LargestShare = 0.75f;

    readonly List<Texture> arriving = [];
    readonly List<Texture> uploaded = [];
    int frame;
    int looked;

    /// <summary>The pixels that the window has for a design unit.</summary>
    public float PixelsPerUnit { get; set; } = 1;

    /// <summary>Counts the textures that were to be prepared before they were there.</summary>
    public int Missing { get; private set; }

    /// <summary>How long frames have waited for pictures that nobody had read ahead.</summary>
    public TimeSpan Waited { get; private set; }

    /// <summary>Begins a frame: brings what was read meanwhile, and takes away what wasn't needed for long.</summary>
    public void BeginFrame()
    {
        frame++;
        UploadArrived();
        // One look a frame is enough to come around in time.
        if (uploaded.Count == 0)
            return;
        looked = (looked + 1) % uploaded.Count;
        if (uploaded[looked].LastNeeded >= frame - FramesKept)
            return;
        uploaded[looked].Unload();
        uploaded.RemoveAt(looked);
    }

    /// <summary>Reads a texture beside the game; some frames later it is there.</summary>
    public void Prepare(Texture texture)
    {
        texture.LastNeeded = frame;
        if (texture.Device != null)
            return;
        Missing++;
        Await(texture);
    }

    /// <summary>Starts to read a texture that the coming frame needs.</summary>
    public void ReadAhead(Texture texture)
    {
        if (texture.Device == null)
            texture.ReadAhead(WidthOf(texture));
    }

    /// <summary>Brings those to the device that were read meanwhile: one that is large or some small ones, so that no frame takes long.</summary>
    void UploadArrived()
    {
        var pixels = 0;
        for (var i = 0; i < arriving.Count && pixels < PixelsInFrame; i++)
        {
            var texture = arriving[i];
            if (texture.IsReading)
                continue;
            if (texture.HasPixels)
            {
                Bring(texture);
                pixels += texture.Device!.Width * texture.Device.Height;
            }
            arriving.RemoveAt(i--);
        }
    }

    public Texture2D Upload(Texture texture)
    {
        texture.LastNeeded = frame;
        if (texture.Device == null)
            Bring(texture);
        else if (texture.WidthRead < WidthOf(texture))
            Await(texture); // the window has grown; until then the old pixels do
        return texture.Device!;
    }

    void Await(Texture texture)
    {
        if (arriving.Contains(texture))
            return;
        texture.ReadAhead(WidthOf(texture));
        arriving.Add(texture);
    }

    void Bring(Texture texture)
    {
        var start = Stopwatch.GetTimestamp();
        var pixels = texture.TakePixels(WidthOf(texture));
        Waited += Stopwatch.GetElapsedTime(start);
        if (texture.Device == null)
            uploaded.Add(texture);
        texture.Device?.Dispose();
        (texture.Device, texture.IsOpaque) = (pixels.Upload(device), pixels.IsOpaque);
    }

    /// <summary>Takes no more pixels than the window shows, but half of them at least. It goes by steps, for a window may be drawn larger,
    /// and a little less isn't worth the work.</summary>
    int WidthOf(Texture texture)
    {
        var share = MathF.Max(0.5f, Step * MathF.Ceiling(PixelsPerUnit / texture.PixelsPerUnit / Step));
        return share > LargestShare ? texture.Width : (int)(texture.Width * share);
    }
}
