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
    const int ScenesKept = 2; // so that the way from the lobby to a stage and back reads nothing anew

    readonly GraphicsDevice device;
    readonly Shader[] shaders = new Shader[TexturesInBatch + 1];
    readonly IndexBuffer indices;
    readonly QuadClipper clipper;
    readonly List<Texture> arriving = [];
    readonly List<Texture> uploaded = [];
    readonly List<Batch> batches = [];
    readonly List<Texture> textures = [];
    DynamicVertexBuffer? buffer;
    BatchVertex[] vertices = new BatchVertex[4 * 1024];
    int quads;
    int covers;
    Texture? lastTexture;
    int lastSlot;
    Letterbox box = new(1, 1);
    int scene;

    public BatchCanvas(GraphicsDevice device)
    {
        this.device = device;
        clipper = new(AddCorners);
        Glyphs = new(device);
        indices = new IndexBuffer(device, IndexElementSize.SixteenBits, 6 * QuadsInBatch, BufferUsage.WriteOnly);
        indices.SetData(Indices());
    }

    /// <summary>A run of quads that goes out in one call.</summary>
    record struct Batch(int FirstQuad, int Quads, int FirstTexture, int Textures, bool Large = false);

    public override float PixelsPerUnit => box.PixelsPerUnit;

    internal override GlyphAtlas Glyphs { get; }

    internal override int Covers => covers;

    /// <summary>The calls to the device that the last frame took.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>The quads of the last frame.</summary>
    public int DrawnQuads { get; private set; }

    /// <summary>Four corners of each of them, in the device's own space.</summary>
    internal ReadOnlySpan<BatchVertex> Corners => vertices.AsSpan(0, 4 * quads);

    /// <summary>Starts a frame in a window of this many pixels.</summary>
    public void Begin(int windowWidth, int windowHeight)
    {
        box = new(windowWidth, windowHeight);
        covers = 0;
        Forget();
        clipper.Reset(Letterbox.Screen);
        Glyphs.BeginFrame();
        UploadArrived();
    }

    /// <summary>Draws what was collected since <see cref="Begin"/>.</summary>
    public void End()
    {
        CloseBatch();
        DrawCalls = batches.Count;
        DrawnQuads = quads;
        device.Viewport = new(box.Left, box.Top, box.PixelWidth, box.PixelHeight);
        device.BlendState = BlendState.AlphaBlend;
        device.DepthStencilState = DepthStencilState.None;
        device.RasterizerState = RasterizerState.CullNone;
        if (quads == 0)
            return;
        if (buffer == null || buffer.VertexCount < vertices.Length)
        {
            buffer?.Dispose();
            buffer = new DynamicVertexBuffer(device, BatchVertex.Declaration, vertices.Length, BufferUsage.WriteOnly);
        }
        buffer.SetData(vertices, 0, 4 * quads, SetDataOptions.Discard);
        // Those that nobody has prepared are at least read side by side.
        foreach (var texture in textures)
        {
            if (texture.Device == null)
                texture.ReadAhead();
        }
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
        var slot = SlotOf(texture, (high.X - low.X) * (high.Y - low.Y) >= LargeArea);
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

    public override void Prepare(Texture texture)
    {
        texture.LastScene = scene;
        if (texture.Device != null || arriving.Contains(texture))
            return;
        texture.ReadAhead();
        arriving.Add(texture);
    }

    internal override void BeginScene()
    {
        scene++;
        for (var i = uploaded.Count - 1; i >= 0; i--)
        {
            if (uploaded[i].LastScene >= scene - ScenesKept)
                continue;
            uploaded[i].Unload();
            uploaded.RemoveAt(i);
        }
    }

    internal override void Forget()
    {
        quads = 0;
        batches.Clear();
        textures.Clear();
        lastTexture = null;
    }

    public override void PushClip(Rect area) => clipper.Push(area);

    public override void PopClip() => clipper.Pop();

    public void Dispose()
    {
        indices.Dispose();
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

    /// <summary>One texture a frame goes to the device, so that no frame takes long.</summary>
    void UploadArrived()
    {
        for (var i = 0; i < arriving.Count; i++)
        {
            if (arriving[i].IsReading)
                continue;
            if (arriving[i].HasPixels)
                Upload(arriving[i]);
            arriving.RemoveAt(i);
            return;
        }
    }

    Texture2D Upload(Texture texture)
    {
        texture.LastScene = scene;
        if (texture.Device == null)
        {
            var pixels = texture.TakePixels();
            (texture.Device, texture.IsOpaque) = (pixels.Upload(device), pixels.IsOpaque);
            uploaded.Add(texture);
        }
        return texture.Device;
    }

    void AddCorners(in BatchVertex a, in BatchVertex b, in BatchVertex c, in BatchVertex d)
    {
        if (4 * quads == vertices.Length)
            Array.Resize(ref vertices, 2 * vertices.Length);
        var corners = vertices.AsSpan(4 * quads++, 4);
        var toDevice = new Vector2(2 / Letterbox.Width, 2 / Letterbox.Height);
        corners[0] = a with { Place = a.Place * toDevice };
        corners[1] = b with { Place = b.Place * toDevice };
        corners[2] = c with { Place = c.Place * toDevice };
        corners[3] = d with { Place = d.Place * toDevice };
    }

    /// <summary>The slot that holds this texture in the running batch. A batch ends when it is full, and with a large quad it is full soon.</summary>
    int SlotOf(Texture texture, bool large)
    {
        var batch = batches.Count == 0 ? default : batches[^1];
        var full = batches.Count == 0 || quads - batch.FirstQuad >= QuadsInBatch - QuadClipper.MostPieces;
        if (texture == lastTexture && !full && (!large || batch.Large))
            return lastSlot;
        var slot = full ? -1 : textures.IndexOf(texture, batch.FirstTexture) - batch.FirstTexture;
        var count = textures.Count - batch.FirstTexture + (slot < 0 ? 1 : 0);
        if (full || count > (large || batch.Large ? TexturesWithLarge : TexturesInBatch))
        {
            CloseBatch();
            batches.Add(new(quads, 0, textures.Count, 0));
            slot = -1;
        }
        if (large)
            batches[^1] = batches[^1] with { Large = true };
        if (slot < 0)
        {
            slot = textures.Count - batches[^1].FirstTexture;
            textures.Add(texture);
        }
        lastTexture = texture;
        return lastSlot = slot;
    }

    void CloseBatch()
    {
        if (batches.Count == 0)
            return;
        var last = batches[^1];
        batches[^1] = last with { Quads = quads - last.FirstQuad, Textures = textures.Count - last.FirstTexture };
        if (quads > last.FirstQuad)
            return;
        // A turned picture may lie beside its clip area although the box around it doesn't. The device refuses a call without quads.
        batches.RemoveAt(batches.Count - 1);
        textures.RemoveRange(last.FirstTexture, textures.Count - last.FirstTexture);
    }

    void Draw(Batch batch)
    {
        var shader = shaders[batch.Textures] ??= BatchShader.Make(device, batch.Textures);
        for (var i = 0; i < batch.Textures; i++)
        {
            shader.Parameters[i].SetValue(Upload(textures[batch.FirstTexture + i]));
            device.SamplerStates[i] = SamplerState.LinearClamp;
        }
        // A texture that is made takes the place of one that the device thinks is bound: all are bound anew.
        for (var i = 0; i < batch.Textures; i++)
            device.Textures[i] = null;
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
