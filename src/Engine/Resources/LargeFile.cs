using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zuno.Engine;

/// <summary>Reads files of some hundred kilobytes. In the managed memory each would stay long after its use, and call for a whole clean-up soon.</summary>
static class LargeFile
{
    /// <param name="place">Where the part that is read begins.</param>
    /// <param name="length">How long it is; the whole file when left out.</param>
    public static SKData Read(string path, long place = 0, int? length = null)
    {
        using var handle = File.OpenHandle(path);
        var data = SKData.Create(length ?? checked((int)RandomAccess.GetLength(handle)));
        var left = data.ToFill();
        while (!left.IsEmpty)
        {
            var count = RandomAccess.Read(handle, left, place);
            if (count == 0)
                throw new EndOfStreamException($"{path} is too short");
            place += count;
            left = left[count..];
        }
        return data;
    }

    /// <summary>The bytes of new data, which are still to come.</summary>
    public static Span<byte> ToFill(this SKData data) => MemoryMarshal.CreateSpan(ref MemoryMarshal.GetReference(data.Span), (int)data.Size);
}
