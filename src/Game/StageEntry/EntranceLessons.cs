using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Where tutorials take part in the popup before a stage. Whoever teaches sets these.</summary>
public sealed class EntranceLessons
{
    public static EntranceLessons Current => World.Current.State<EntranceLessons>();

    /// <summary>The lessons of the stage that is entered, by their numbers.</summary>
    public List<int> Numbers { get; set; } = [];

    /// <summary>Whether a lesson at the entrance points at this booster, which is lent and chosen then.</summary>
    public Func<string, bool> PointsAt { get; set; } = static _ => false;

    /// <summary>Begins the lessons at the entrance. Gets the amount of the goal, and what lifts a part of the popup by its name above everything (true) and puts it back.</summary>
    public Action<int, Action<string, bool>>? Begin { get; set; }
}
