using System.Numerics;
using Microsoft.Xna.Framework.Graphics;
using Shader = Microsoft.Xna.Framework.Graphics.Effect;

namespace Zuno.Engine;

/// <summary>Collects the quads of a frame and hands them to the graphics device in as few calls as possible.</summary>
public sealed class BatchCanvas : Canvas, IDisposable
{
    const int TexturesInBatch = 8;
    const float LargeArea = 120 * 120; // from here on a quad shares its batch with few textures: machines without a graphics card look up all of them for each pixel
    const int TexturesWithLarge = 2;
    const int QuadsInBatch = 16384; // as many as 16-bit indices reach

    const int MostAtOnce = 64; // quads, for which one look suffices whether the batch is full; a clipped one becomes several

    static int frames; // of all windows, so that no two have the same number

    readonly GraphicsDevice device;
    readonly Shader[] shaders = new Shader[TexturesInBatch + 1];
    readonly IndexBuffer indices;
    readonly QuadClipper clipper;
    readonly TextureUploads uploads;
    readonly List<Batch> batches = [];
    readonly List<Texture> textures = [];
    readonly DynamicVertexBuffer?[] buffers = new DynamicVertexBuffer?[32]; // by powers of two: the device makes all of a buffer anew in each frame
    QuadList quads = new(), lastQuads = new();
    int frame, lastFrame;
    int covers;
    (Texture Texture, bool IsLarge) lastPicture;
    float lastSlot = -1;
    Letterbox box = new(1, 1);

    /// <param name="canWait">Somebody looks on in real time.</param>
    public BatchCanvas(GraphicsDevice device, bool canWait = false)
    {
        CanWait = canWait;
        this.device = device;
        clipper = new(AddCorners);
        uploads = new(device);
        Glyphs = new(device);
        indices = new IndexBuffer(device, IndexElementSize.SixteenBits, 6 * QuadsInBatch, BufferUsage.WriteOnly);
        indices.SetData(Indices());
    }

    /// <summary>A run of quads that goes out in one call.</summary>
    record struct Batch(int FirstQuad, int Quads, int FirstTexture, int Textures, bool Large = false);

    public override float PixelsPerUnit => box.PixelsPerUnit;

    internal override GlyphAtlas Glyphs { get; }

    internal override int Covers => covers;

    internal override bool CanWait { get; }

    internal override int Missing => uploads.Missing;

    /// <summary>The calls to the device that the last frame took.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>How long frames have waited for pictures that nobody had read ahead.</summary>
    internal TimeSpan Waited => uploads.Waited;

    /// <summary>What the last frame drew, in the device's own space.</summary>
    internal QuadList Quads => quads;

    /// <summary>Starts a frame in a window of this many pixels.</summary>
    public void Begin(int windowWidth, int windowHeight)
    {
        var last = (box, Glyphs.Version);
        box = new(windowWidth, windowHeight);
        Glyphs.BeginFrame();
        // Letters are made for the pixels of one window.
        lastFrame = last == (box, Glyphs.Version) ? frame : 0;
        (quads, lastQuads) = (lastQuads, quads);
        covers = 0;
        Forget();
        clipper.Reset(Letterbox.Screen);
        uploads.PixelsPerUnit = box.PixelsPerUnit;
        uploads.BeginFrame();
    }

    /// <summary>Draws what was collected since <see cref="Begin"/>.</summary>
    public void End()
    {
        CloseBatch();
        DrawCalls = batches.Count;
        device.Viewport = new(box.Left, box.Top, box.PixelWidth, box.PixelHeight);
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        if (quads.Count == 0)
            return;
        var size = BitOperations.Log2((uint)(4 * quads.Count - 1)) + 1;
        var buffer = buffers[size] ??= new DynamicVertexBuffer(device, BatchVertex.Declaration, 1 << size, BufferUsage.WriteOnly);
        buffer.SetData(quads.Corners, 0, 4 * quads.Count, SetDataOptions.Discard);
        BringTextures();
        device.SetVertexBuffer(buffer);
        device.Indices = indices;
        foreach (var batch in batches)
            Draw(batch);
    }

    public override void Quad(Texture texture, (float X, float Y, float Width, float Height) source,
        Vector2 upperLeft, Vector2 upperRight, Vector2 lowerRight, Vector2 lowerLeft, Color top, Color bottom, bool add = false)
    {
        var low = Vector2.Min(Vector2.Min(upperLeft, upperRight), Vector2.Min(lowerRight, lowerLeft));
        var high = Vector2.Max(Vector2.Max(upperLeft, upperRight), Vector2.Max(lowerRight, lowerLeft));
        if (!clipper.Touches(low, high))
            return;
        if (texture.IsOpaque && !add && top.A >= 1 && bottom.A >= 1 && upperLeft.X == lowerLeft.X && upperLeft.Y == upperRight.Y && CoversScreen(low, high))
        {
            covers++;
            Forget();
        }
        var slot = SlotOf((texture, (high.X - low.X) * (high.Y - low.Y) >= LargeArea));
        var texel = new Vector2(1f / texture.Width, 1f / texture.Height);
        var from = new Vector2(source.X, source.Y) * texel;
        var to = from + new Vector2(source.Width, source.Height) * texel;
        var topColor = Pack(top, add);
        var bottomColor = top == bottom ? topColor : Pack(bottom, add);
        var a = new BatchVertex(upperLeft, slot, topColor, from);
        var b = new BatchVertex(upperRight, slot, topColor, new(to.X, from.Y));
        var c = new BatchVertex(lowerRight, slot, bottomColor, to);
        var d = new BatchVertex(lowerLeft, slot, bottomColor, new(from.X, to.Y));
        if (clipper.Contains(low, high))
            AddCorners(a, b, c, d);
        else
            clipper.Clip(a, b, c, d);
    }

    public override void Prepare(Texture texture) => uploads.Prepare(texture);

    internal override void Draw(Drawable drawable, in Matrix3x2 toWorld, float alpha)
    {
        if (drawable.Version is not { } version)
        {
            drawable.Draw(this, toWorld, alpha);
            return;
        }
        ref var imprint = ref drawable.Imprint;
        var look = new Look(version, toWorld, alpha, clipper.Area);
        var isSame = imprint.Frame == lastFrame && imprint.Look == look;
        var (first, coversBefore) = (quads.Count, covers);
        if (isSame && imprint.Settled)
            Repeat(imprint.First, imprint.Count);
        else
            drawable.Draw(this, toWorld, alpha);
        imprint = covers > coversBefore ? default : new(frame, first, quads.Count - first, look, Settled: isSame);
    }

    internal override void Forget()
    {
        // Nobody finds again what was drawn until now.
        frame = Interlocked.Increment(ref frames);
        quads.Clear();
        batches.Clear();
        textures.Clear();
        lastSlot = -1;
    }

    public override void PushClip(Rect area) => clipper.Push(area);

    public override void PopClip() => clipper.Pop();

    public void Dispose()
    {
        indices.Dispose();
        foreach (var buffer in buffers)
            buffer?.Dispose();
        Glyphs.Dispose();
        foreach (var shader in shaders)
            shader?.Dispose();
    }

    bool CoversScreen(Vector2 low, Vector2 high)
    {
        var (least, most) = (new Vector2(Letterbox.Screen.X, Letterbox.Screen.Y), new Vector2(Letterbox.Screen.Right, Letterbox.Screen.Top));
        return Vector2.Min(low, least) == low && Vector2.Max(high, most) == high && clipper.Contains(least, most);
    }

    /// <summary>Takes quads of the last frame. Only their textures may have another slot now.</summary>
    void Repeat(int first, int count)
    {
        int run;
        for (var quad = first; quad < first + count; quad += run)
        {
            run = lastQuads.RunFrom(quad, Math.Min(first + count, quad + MostAtOnce));
            var slot = SlotOf(lastQuads.PictureOf(quad));
            var corners = quads.Add(lastPicture, run);
            lastQuads.CornersOf(quad, run).CopyTo(corners);
            if (corners[0].Slot == slot)
                continue;
            foreach (ref var corner in corners)
                corner.Slot = slot;
        }
    }

    void AddCorners(in BatchVertex a, in BatchVertex b, in BatchVertex c, in BatchVertex d)
    {
        var corners = quads.Add(lastPicture);
        var toDevice = new Vector2(2 / Letterbox.Width, 2 / Letterbox.Height);
        corners[0] = a with { Place = a.Place * toDevice };
        corners[1] = b with { Place = b.Place * toDevice };
        corners[2] = c with { Place = c.Place * toDevice };
        corners[3] = d with { Place = d.Place * toDevice };
    }

    /// <summary>The slot that holds this texture in the running batch. A batch ends when it is full, and with a large quad it is full soon.</summary>
    float SlotOf((Texture Texture, bool IsLarge) picture)
    {
        var batch = batches.Count == 0 ? default : batches[^1];
        var full = batches.Count == 0 || quads.Count - batch.FirstQuad >= QuadsInBatch - MostAtOnce;
        var isLast = lastSlot >= 0 && picture.Texture == lastPicture.Texture && !full && (!picture.IsLarge || batch.Large);
        lastPicture = picture;
        if (isLast)
            return lastSlot;
        var slot = full ? -1 : textures.IndexOf(picture.Texture, batch.FirstTexture) - batch.FirstTexture;
        var count = textures.Count - batch.FirstTexture + (slot < 0 ? 1 : 0);
        if (full || count > (picture.IsLarge || batch.Large ? TexturesWithLarge : TexturesInBatch))
        {
            CloseBatch();
            batches.Add(new(quads.Count, 0, textures.Count, 0));
            slot = -1;
        }
        if (picture.IsLarge)
            batches[^1] = batches[^1] with { Large = true };
        if (slot < 0)
        {
            slot = textures.Count - batches[^1].FirstTexture;
            textures.Add(picture.Texture);
        }
        return lastSlot = picture.Texture.IsMask ? slot + BatchShader.MaskShare : slot;
    }

    void CloseBatch()
    {
        if (batches.Count == 0)
            return;
        var last = batches[^1];
        batches[^1] = last with { Quads = quads.Count - last.FirstQuad, Textures = textures.Count - last.FirstTexture };
        if (quads.Count > last.FirstQuad)
            return;
        // A turned picture may lie beside its clip area although the box around it doesn't. The device refuses a call without quads.
        batches.RemoveAt(batches.Count - 1);
        textures.RemoveRange(last.FirstTexture, textures.Count - last.FirstTexture);
    }

    void BringTextures()
    {
        // Those that nobody has prepared are at least read side by side.
        foreach (var texture in textures)
            uploads.ReadAhead(texture);
        foreach (var texture in textures)
            uploads.Upload(texture);
        // A texture that is made takes the place of one that the device thinks is bound: all are bound anew.
        for (var i = 0; i < TexturesInBatch; i++)
            device.Textures[i] = null;
    }

    void Draw(Batch batch)
    {
        var shader = shaders[batch.Textures] ??= BatchShader.Make(device, batch.Textures);
        for (var i = 0; i < batch.Textures; i++)
        {
            shader.Parameters[i].SetValue(textures[batch.FirstTexture + i].Device);
            device.SamplerStates[i] = SamplerState.LinearClamp;
        }
        shader.CurrentTechnique.Passes[0].Apply();
        device.DrawIndexedPrimitives(PrimitiveType.TriangleList, 4 * batch.FirstQuad, 0, 2 * batch.Quads);
    }

    /// <summary>Premultiplied bytes; without alpha they add light.</summary>
    static uint Pack(Color color, bool add)
    {
        var scaled = Vector4.Clamp(new Vector4(color.R * color.A, color.G * color.A, color.B * color.A, add ? 0 : color.A), Vector4.Zero, Vector4.One) * 255
            + new Vector4(0.5f);
        return (uint)scaled.X | (uint)scaled.Y << 8 | (uint)scaled.Z << 16 | (uint)scaled.W << 24;
    }

    static ushort[] Indices()
    {
        var indices = new ushort[6 * QuadsInBatch];
        for (var quad = 0; quad < QuadsInBatch; quad++)
        {
            var corner = 4 * quad;
            ReadOnlySpan<int> order = [0, 1, 2, 0, 2, 3];
            for (var i = 0; i < order.Length; i++)
                indices[6 * quad + i] = (ushort)(corner + order[i]);
        }
        return indices;
    }
}
