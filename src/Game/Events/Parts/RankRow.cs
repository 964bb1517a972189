using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A player in a ranking: medal or place, name and score. The rows of the events add what is special about theirs.</summary>
public abstract class RankRow : Component
{
    /// <summary>The first places have medals of their own; the number stands on the medal of all others.</summary>
    const int OwnMedals = 3;

    public SpriteView medal;
    public ZNLabel rank, player, score;

    /// <summary>Shows in place of the medal before there is a place; without it, the number does.</summary>
    public SceneObject? m_noRankLabel;

    /// <param name="medalPictures">Such as "icon_ranking_medal_", followed by "01" to "04".</param>
    /// <param name="place">Below 1 for players who have none yet.</param>
    protected void Show(string medalPictures, int place, string name, string points)
    {
        medal.Object.Active = place > 0;
        rank.Object.Active = place > 0 || m_noRankLabel == null;
        m_noRankLabel?.Active = place <= 0;
        medal.SpriteName = $"{medalPictures}{Math.Clamp(place, 1, OwnMedals + 1):D2}";
        rank.SetLiteral(place <= 0 ? "-" : place > OwnMedals ? $"{place}" : "");
        player.SetLiteral(name);
        score.SetLiteral(points);
    }
}
