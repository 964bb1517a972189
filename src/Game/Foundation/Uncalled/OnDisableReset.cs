using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Puts its object back to its parent's place and full size whenever it is hidden.</summary>
public sealed class OnDisableReset : Component
{
    protected override void OnHidden() => (Object.Position, Object.Scale) = (Vector2.Zero, Vector2.One);
}
