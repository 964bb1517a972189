using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What one shot has brought: a thing, or a friend in a bubble.</summary>
public sealed class FizzoGunResultItem : Component
{
    const int FriendGrade = 4;

    public SceneObject tr_Char;
    public SpriteView img_Item;
    public ZNLabel txt_RewardName, txt_RewardPoint;
    /// <summary>Among several, a good one shines.</summary>
    public SceneObject? obj_Particle01, obj_Particle02;
    /// <summary>Alone, each grade shines in its own way.</summary>
    public List<SceneObject>? list_GradeParticle;

    /// <summary>Of a friend.</summary>
    public float FigureScale { get; set; } = 0.3f;

    public void Init(FizzoGunShootResult result, BundlePath skin)
    {
        txt_RewardName.SetKey(result.stringKey);
        txt_RewardPoint.SetKey("ZG_RESULT_PT", result.point);
        obj_Particle01?.Active = result.grade == 1;
        obj_Particle02?.Active = result.grade > 1;
        for (var i = 0; i < (list_GradeParticle?.Count ?? 0); i++)
            list_GradeParticle![i].Active = i == result.grade - 1;
        GOHelper.destroyChildren(tr_Char);
        img_Item.Object.Active = result.grade < FriendGrade;
        if (result.grade < FriendGrade)
            skin.Dress(img_Item, result.resultKey);
        else
            ShowFriend($"DB_{result.resultKey.Replace("ZG_", "")}01_001");
    }

    void ShowFriend(string code)
    {
        var figure = GOHelper.InstantiateCharacterForTeamBattle(code, tr_Char, Vector2.Zero, new(FigureScale), sortingOrder: 0)!;
        // With an order of its own it would cover the names.
        figure.SortingOrder = null;
        figure.Object.Position = new(0, -figure.Height * figure.Object.Scale.Y / 2);
        GOHelper.setCharacterAnimation(figure, "GOOD", loop: true);
    }
}
