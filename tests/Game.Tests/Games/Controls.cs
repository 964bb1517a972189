using Zuno.Engine;

namespace Zuno.Game.Tests;

static class Controls
{
    extension(HeadlessHost host)
    {
        /// <summary>The controls that a click would reach now. Areas that only keep touches away are none.</summary>
        public IEnumerable<HitArea> Pressable() => host.World.Roots.SelectMany(static root => root.GetAllBelow<HitArea>())
            .Where(static area => area is Button { IsEnabled: true } or ITyped || area is not Button && area.HasHandlers)
            .Where(area => host.World.Input.IsFor(area, area.Middle) && host.Reaches(area));

        /// <summary>Refuses or closes what the player has looked at.</summary>
        public void PressBack()
        {
            host.Advance(0.6f);
            host.PressKey(Key.Escape);
        }

        /// <summary>Nothing covers its middle.</summary>
        public bool Reaches(HitArea area) => host.World.Drawing.Hit(area.Middle) == area;
    }
}
