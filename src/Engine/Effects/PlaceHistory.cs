/*
 * Keeps the latest 64 places in a ring and blends between the two around a requested time, which
 * relies on Add being called with rising times.
 */
using System.Numerics;

namespace Zuno.Engine;

/// <summary>Where an effect was during the last second, for what it leaves behind.</summary>
sealed class PlaceHistory
{
    readonly (double Time, Matrix3x2 Place)[] entries = new (double, Matrix3x2)[64];
    int count;

    public void Clear() => count = 0;

    public void Add(double time, in Matrix3x2 place) => entries[count++ % entries.Length] = (time, place);

    public Matrix3x2 At(double time)
    {
        var oldest = Math.Max(0, count - entries.Length);
        // Goes back from the newest; times after it get the newest place.
        for (var i = count - 1; i > oldest; i--)
        {
            var (before, from) = entries[(i - 1) % entries.Length];
            if (before > time)
                continue;
            var (after, to) = entries[i % entries.Length];
            return after <= time ? to : Matrix3x2.Lerp(from, to, (float)((time - before) / (after - before)));
        }
        // Times before everything kept get the oldest place.
        return entries[oldest % entries.Length].Place;
    }
}
