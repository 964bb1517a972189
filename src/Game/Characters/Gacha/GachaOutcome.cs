using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Shows how a friend grows whom the player has already: a broken limit first, then experience.</summary>
public sealed class GachaOutcome : Component
{
    const float FigureScale = 0.7f;

    /// <summary>How long a friend who passes can be read about.</summary>
    const float CoinSeconds = 1.5f, BreakSeconds = 1.1f, LevelSeconds = 0.6f;

    /// <summary>Seconds of a whole bar, for one who stays and for one who passes.</summary>
    const float SlowBarSeconds = 0.6f, QuickBarSeconds = 0.15f;

    /// <summary>Figures stand between the panels of the views and the words above them.</summary>
    const int FigureOrder = 10;

    public SceneObject obj_ChaPos, obj_Break, obj_Exp;
    public ZNLabel txt_BreakDesc, txt_BreakChaName, txt_LvBefore, txt_LvAfter, txt_SkillCntBefore, txt_SkillCntAfter, txt_SkillBefore, txt_SkillAfter;
    public SceneObject obj_BreakMaxEffect, obj_BreakMax, obj_BreakEffectBadge;
    public LevelBar pb_ExpGauge;
    public ZNLabel txt_GainExp, txt_LvUpScoreBefore, txt_LvUpScoreAfter;
    public SceneObject obj_LvUpEffect, obj_LvUpScore, obj_LvMaxEffect, obj_ExpGaugeMoveEffect, obj_ExpGaugeEndEffect;
    public SceneObject btn_ExpOk, btn_ExpOKDisable;

    FigureView? obj_ExpCha;
    bool isRead;

    static MasterData Data => MasterData.instance;

    /// <summary>Whether the player had this friend already, who brings something now.</summary>
    public static bool Has(CharacterData friend) => friend.newCoin > 0 || friend.newBreakFlag == 1 || friend.prevExp < friend.exp;

    /// <summary>The player has read what shows.</summary>
    public void GoOn() => isRead = true;

    /// <summary>A friend whom the player had already brings coins, or breaks a limit and learns.</summary>
    /// <param name="passes">It goes by itself, as others wait behind it.</param>
    /// <param name="begun">Gets each step of it.</param>
    public IEnumerator<Wait> Grow(CharacterData friend, bool passes, Action<GachaAnimationType> begun)
    {
        if (friend.newCoin > 0)
        {
            begun(GachaAnimationType.COIN);
            isRead = false;
            Message.Reward(new() { rewardType = "COIN", rewardCount = friend.newCoin }, "POP_GACHARESCOIN_STR_01", GoOn, passes ? CoinSeconds : null);
            yield return Wait.Until(() => isRead);
            yield break;
        }
        if (friend.newBreakFlag == 1)
        {
            begun(GachaAnimationType.BREAK);
            yield return Wait.Run(ShowBreak(friend, passes));
        }
        begun(GachaAnimationType.EXP);
        yield return Wait.Run(ShowExperience(friend, passes));
    }

    /// <summary>Shows what one more limit break has changed, until the player has read it.</summary>
    /// <param name="passes">As <see cref="Grow"/> has it.</param>
    public IEnumerator<Wait> ShowBreak(CharacterData friend, bool passes = false)
    {
        var (tier, breaks) = (friend.tierNo, friend.breakCount);
        var most = Data.GetCharGradeData(tier)?.limitcount ?? 0;
        Open(friend, obj_Break);
        txt_BreakChaName.SetKey(friend.charCode);
        txt_LvBefore.Format("COM_LV", Data.getMaxLv(tier, breaks - 1));
        txt_LvAfter.Format("COM_LV", Data.getMaxLv(tier, breaks));
        txt_SkillCntBefore.SetLiteral($"{breaks}/{most + 1}");
        txt_SkillCntAfter.SetLiteral($"{breaks + 1}/{most + 1}");
        Data.setSkillData(txt_SkillBefore, friend.charCode, breaks - 1);
        Data.setSkillData(txt_SkillAfter, friend.charCode, breaks);
        var isLast = breaks == most;
        txt_BreakDesc.SetKey(isLast ? "POP_GACHADOUBLEMAX_STR" : "POP_GACHADOUBLE_STR");
        obj_BreakMaxEffect.Active = obj_BreakMax.Active = isLast;
        obj_BreakEffectBadge.Active = !isLast;
        if (isLast)
            SoundManager.instance.PlaySound("gacha_max");
        yield return passes ? Wait.Seconds(BreakSeconds) : Wait.Until(() => isRead);
    }

    /// <summary>Fills the bar with what the friend has learned, until the player has seen it.</summary>
    IEnumerator<Wait> ShowExperience(CharacterData friend, bool passes)
    {
        Open(friend, obj_Exp);
        txt_BreakDesc.SetKey("POP_GACHADOUBLE_STR");
        txt_GainExp.SetLiteral($"+{friend.exp - friend.prevExp}");
        obj_BreakMaxEffect.Active = obj_LvUpScore.Active = obj_LvMaxEffect.Active = obj_LvUpEffect.Active = obj_ExpGaugeEndEffect.Active = false;
        obj_ExpGaugeMoveEffect.Active = true;
        ShowOk(false);
        pb_ExpGauge.SecondsForWhole = passes ? QuickBarSeconds : SlowBarSeconds;
        yield return Wait.Run(pb_ExpGauge.Rise(friend, Reach, guard: !passes, lvUpSound: false));
        obj_ExpGaugeMoveEffect.Active = false;
        obj_ExpGaugeEndEffect.Active = true;
        ShowOk(true);
        yield return passes ? Wait.Seconds(LevelSeconds) : Wait.Until(() => isRead);
        Object.Active = false;

        // The levels of one who passes follow each other too fast for a fanfare each.
        void Reach(int level)
        {
            if (!passes || level == GOHelper.GetShownLevel(friend.exp, friend.tierNo))
                ShowLevelUp(friend, level);
        }
    }

    /// <summary>Each level is celebrated here, the highest one too.</summary>
    void ShowLevelUp(CharacterData friend, int level)
    {
        GOHelper.PlayLevelUp();
        if (Data.GetCharGradeData(friend.tierNo) is not { } grade)
            return;
        txt_LvUpScoreBefore.SetLiteral(StringHelper.Format("+{0:F1}%", grade.ScoreBonus(level - 1)));
        txt_LvUpScoreAfter.SetLiteral(StringHelper.Format("+{0:F1}%", grade.ScoreBonus(level)));
        obj_LvUpEffect.ShowAnew();
        obj_LvUpScore.ShowAnew();
        obj_LvMaxEffect.Active = level >= Data.getMaxLv(friend.tierNo, grade.limitcount);
    }

    void ShowOk(bool enabled)
    {
        btn_ExpOk.Active = enabled;
        btn_ExpOKDisable.Active = !enabled;
    }

    void Open(CharacterData friend, SceneObject view)
    {
        isRead = false;
        Object.Active = true;
        obj_Break.Active = view == obj_Break;
        obj_Exp.Active = view == obj_Exp;
        if (obj_ExpCha.Alive())
            obj_ExpCha.Object.Destroy();
        obj_ExpCha = GOHelper.InstantiateCharacter(friend.charCode, Object, obj_ChaPos.Position, new(FigureScale), this.Get<Panel>()!.SortingOrder + FigureOrder);
        GOHelper.setCharacterAnimation(obj_ExpCha, "IDLE", loop: true);
    }
}
