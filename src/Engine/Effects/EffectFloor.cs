using System.Numerics;

namespace Zuno.Engine;

/// <summary>Draws those layers of the effect on its object that lie under the blocks.</summary>
public sealed class EffectFloor : Drawable
{
    EffectView? view;

    protected override void OnCreated()
    {
        view = this.Get<EffectView>();
        SortingOrder = World.State<EffectSurroundings>().FloorOrder;
    }

    protected internal override void Draw(Canvas canvas, in Matrix3x2 toWorld, float alpha) => view?.Draw(canvas, alpha, floor: true);
}
