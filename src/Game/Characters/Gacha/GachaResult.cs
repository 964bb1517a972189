using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Presents the friend that came out of the capsule, on the ground of its stars.</summary>
public sealed class GachaResult : Component
{
    const string Greeting = "CLEAR";

    static readonly Vector2 standing = new(0, -192);

    /// <summary>A ground for each number of stars, "1Star_anima" and so on.</summary>
    public SceneObject obj_ResultStar;
    public SceneObject obj_Stage, obj_ResultDesc;
    public BadgeEvent obj_ResultNew;
    public ZNLabel txt_ResultName, txt_ResultScore, txt_ResultSkill;

    FigureView? skeleton_ResultChar;

    /// <summary>Brings the friend behind the curtain, with pictures and voice, so that nothing has to be read when it rises.</summary>
    public FigureView Prepare(CharacterData friend)
    {
        Clear();
        var order = Object.GetAbove<Popup>()!.Get<Panel>()!.SortingOrder + 1;
        skeleton_ResultChar = GOHelper.InstantiateCharacter(friend.charCode, obj_Stage, standing, Vector2.One, order);
        World.Drawing.Prepare(skeleton_ResultChar.Object);
        return skeleton_ResultChar;
    }

    public void SetResultInfo(CharacterData friend)
    {
        foreach (var ground in obj_ResultStar.Children)
            ground.Active = ground.Name == $"{friend.tierNo}Star_anima";
        txt_ResultName.SetKey(friend.charCode);
        obj_ResultNew.Set_Badge(friend.exp <= 0 ? GoodsBadgeType.NEW : GoodsBadgeType.NONE);
        txt_ResultScore.SetLiteral(StringHelper.Format("{0:F1}%", PopupGameStart.computeSkillScoreBonus(friend)));
        MasterData.instance.setSkillData(txt_ResultSkill, friend.charCode, friend.breakCount);
        obj_ResultDesc.Active = false;
        Object.Active = true;
        GOHelper.setCharacterAnimation(skeleton_ResultChar, Greeting, loop: true, applySound: true);
    }

    /// <summary>Sends the friend away, who may still be talking.</summary>
    public void Clear()
    {
        if (!skeleton_ResultChar.Alive())
            return;
        SoundManager.instance.StopSound(GOHelper.getDefaultCharSound(skeleton_ResultChar.Object.Name, Greeting) ?? "");
        skeleton_ResultChar.Object.Destroy();
    }
}
