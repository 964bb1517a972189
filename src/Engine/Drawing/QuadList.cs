namespace Zuno.Engine;

/// <summary>The quads of a frame: four corners of each in one array, as the graphics device takes them, and the picture that it shows.</summary>
sealed class QuadList
{
    (Texture Texture, bool IsLarge)[] pictures = new (Texture, bool)[1024];

    public BatchVertex[] Corners { get; private set; } = new BatchVertex[4 * 1024];

    public int Count { get; private set; }

    public void Clear() => Count = 0;

    public (Texture Texture, bool IsLarge) PictureOf(int quad) => pictures[quad];

    public Span<BatchVertex> CornersOf(int first, int count = 1) => Corners.AsSpan(4 * first, 4 * count);

    /// <summary>How many quads from this one on, before the end, show the same picture.</summary>
    public int RunFrom(int first, int end)
    {
        var quad = first + 1;
        while (quad < end && pictures[quad] == pictures[first])
            quad++;
        return quad - first;
    }

    /// <summary>Gives the corners to be filled.</summary>
    public Span<BatchVertex> Add((Texture Texture, bool IsLarge) picture, int count = 1)
    {
        if (Count + count > pictures.Length)
        {
            var size = Math.Max(2 * pictures.Length, Count + count);
            Array.Resize(ref pictures, size);
            var corners = Corners;
            Array.Resize(ref corners, 4 * size);
            Corners = corners;
        }
        pictures.AsSpan(Count, count).Fill(picture);
        Count += count;
        return CornersOf(Count - count, count);
    }
}
