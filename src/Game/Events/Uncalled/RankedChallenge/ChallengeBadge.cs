using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A place in a ranked challenge: a shining medal for the first three, a number for the others.</summary>
public sealed class ChallengeBadge : Component
{
    const int Medals = 3;

    public SceneObject star;
    public SpriteView medal;
    public ZNLabel number;

    /// <param name="rank">0 for nobody's place.</param>
    public void setBadge(int rank)
    {
        var hasMedal = rank is >= 1 and <= Medals;
        star.Active = medal.Object.Active = hasMedal;
        number.Object.Active = rank > Medals;
        if (hasMedal)
            medal.SpriteName = $"Chall_userlist_icon_top{rank}";
        number.SetLiteral($"{rank}");
    }
}
