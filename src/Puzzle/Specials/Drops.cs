using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Random boxes, key boxes and churros: they appear on the board after a burst, and are shown when they were collected.</summary>
public sealed class Drops
{
    public IEnumerator<Wait> processRandomBox() { yield break; }

    public IEnumerator<Wait> processKeyBox() { yield break; }

    public IEnumerator<Wait> processChurrosGen() { yield break; }

    public void ProcessKeyBoxEffect() { }

    public void ProcessChurrosEffect() { }
}
