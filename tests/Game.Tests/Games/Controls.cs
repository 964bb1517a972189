using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game.Tests;

static class Controls
{
    extension(HeadlessHost host)
    {
        /// <summary>The controls that a click would reach now. Areas that only keep touches away are none.</summary>
        public IEnumerable<HitArea> Pressable() => host.World.Roots.SelectMany(static root => root.GetAllBelow<HitArea>())
            .Where(static area => area is Button { IsEnabled: true, IsSeen: true } or ITyped || area is not Button && area.HasHandlers)
            .Where(host.Reaches);

        /// <summary>Nothing covers its middle.</summary>
        public bool Reaches(HitArea area) => host.World.Drawing.Hit(area.Middle) == area;
    }

    extension(HitArea area)
    {
        public Vector2 Middle => Vector2.Transform(area.Area.Center, area.Object.ToWorld);
    }
}
