using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Tells for a moment what the playing character can do.</summary>
public sealed class SkillBalloon : Component, IStagePart
{
    const float ShownSeconds = 3;

    public SceneObject balloon;
    public ZNLabel txt_Skill;

    bool hasSkill;

    public void SetUp(Stage stage)
    {
        var user = GlobalDataManager.UserData;
        var data = MasterData.instance;
        hasSkill = data.GetCharInfoData(user.userCharCode) is { HasSkill: true };
        if (hasSkill)
            data.setSkillData(txt_Skill, user.userCharCode, user.playChaData.breakCount);
    }

    /// <summary>Shows it from its start, also when it is on show already.</summary>
    public void Replay()
    {
        if (!hasSkill)
            return;
        balloon.ShowAnew();
        CancelInvoke(nameof(Hide));
        Invoke(nameof(Hide), ShownSeconds);
    }

    public void Hide() => balloon.Active = false;
}
