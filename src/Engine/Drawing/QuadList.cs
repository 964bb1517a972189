namespace Zuno.Engine;

/// <summary>The quads of a frame: four corners of each in one array, as the graphics device takes them, and the picture that it shows.</summary>
sealed class QuadList
{
    (Texture Texture, bool IsLarge)[] pictures = new (Texture, bool)[1024];

    public BatchVertex[] Corners { get; private set; } = new BatchVertex[4 * 1024];

    public int Count { get; private set; }

    public void Clear() => Count = 0;

    public (Texture Texture, bool IsLarge) PictureOf(int quad) => pictures[quad];

    public Span<BatchVertex> CornersOf(int quad) => Corners.AsSpan(4 * quad, 4);

    /// <summary>Gives the corners to be filled.</summary>
    public Span<BatchVertex> Add((Texture Texture, bool IsLarge) picture)
    {
        if (Count == pictures.Length)
        {
            Array.Resize(ref pictures, 2 * Count);
            var corners = Corners;
            Array.Resize(ref corners, 8 * Count);
            Corners = corners;
        }
        pictures[Count] = picture;
        return CornersOf(Count++);
    }
}
