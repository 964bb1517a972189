using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>Leads a player to everything: mostly to what has just appeared, and there to what was pressed least so far.</summary>
sealed class Curiosity(Random random)
{
    static readonly string[] waysOut = ["BTN_Close", "BTN_Back", "BTN_Cancel"];

    readonly Dictionary<string, int> pressed = [];
    HitArea[] seen = [];

    /// <returns>Null when nothing can be pressed.</returns>
    public HitArea? Choose(IEnumerable<HitArea> pressable)
    {
        var all = pressable.ToArray();
        random.Shuffle(all);
        var fresh = all.Except(seen).ToArray();
        seen = all;
        var chosen = random.Next(4) == 0 ? all.FirstOrDefault() : (fresh.Length > 0 ? fresh : all).MinBy(Boredom);
        if (chosen != null)
            pressed[WalkLog.NameOf(chosen)] = pressed.GetValueOrDefault(WalkLog.NameOf(chosen)) + 1;
        return chosen;
    }

    /// <summary>Nobody leaves before having looked around.</summary>
    int Boredom(HitArea area) => pressed.GetValueOrDefault(WalkLog.NameOf(area)) + (waysOut.Contains(area.Object.Name) ? 2 : 0);
}
