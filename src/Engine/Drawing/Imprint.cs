using System.Numerics;

namespace Zuno.Engine;

/// <summary>The quads that a drawable left in a frame. As long as it looks the same they are taken again, and nothing is computed.</summary>
/// <param name="Settled">It looked the same in the frame before: then it stays so. A text moves to whole pixels in its second frame.</param>
record struct Imprint(int Frame, int First, int Count, Look Look, bool Settled);

/// <summary>All that decides what a drawable leaves in a frame.</summary>
/// <param name="Version">That of its own properties.</param>
record struct Look(int Version, Matrix3x2 ToWorld, float Alpha, Rect Clip);
