using System.Numerics;
using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The friends of a set stand close together, each as wide as its kind.</summary>
static class GroupPhoto
{
    static readonly Vector2 largest = new(133, 163);

    public static Vector2 SizeOf(CharInfoData friend)
    {
        var size = largest * MasterData.instance.GetBasicCharCollectionScale(friend.chartype) * 0.01f;
        return new(MathF.Floor(size.X), MathF.Floor(size.Y));
    }

    /// <param name="group">Has a place for each friend; those left over are hidden.</param>
    /// <param name="show">Draws a friend at a place.</param>
    public static void Arrange(SceneObject group, List<CharInfoData> friends, Action<SceneObject, CharInfoData> show)
    {
        var (x, before) = (0f, 0f);
        for (var i = 0; i < group.Children.Count; i++)
        {
            var place = group.Children[i];
            place.Active = i < friends.Count;
            if (!place.Active)
                continue;
            show(place, friends[i]);
            var width = SizeOf(friends[i]).X;
            x += i == 0 ? 0 : (before + width) / 4;
            before = width;
            place.Position = new(x, 0);
        }
        group.Position = group.Position with { X = -x / 2 };
    }
}
