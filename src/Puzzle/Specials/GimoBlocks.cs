using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>GIMO neon blocks switch off again when the next cascade doesn't hit them.</summary>
public sealed class GimoBlocks
{
    public IEnumerator<Wait> processResetGimo() { yield break; }
}
