namespace Zuno.Puzzle;

/// <summary>Everything that one play of a stage counts.</summary>
public sealed class IngameStatistics(StageStart start)
{
    readonly float coinSkillShare = Share(start.Skill?.Code == "bonus_coin", start.Skill?.Share ?? 0);
    readonly float coinSetShare = Share(start.SetEffectCode == "SE_bonus_coin", start.SetEffectValue);
    readonly float starSkillShare = Share(start.Skill?.Code == "bonus_star", start.Skill?.Share ?? 0);
    readonly float starSetShare = Share(start.SetEffectCode == "SE_bonus_star", start.SetEffectValue);

    // Coins
    float gainCoin, gainCoinByCharacterSkill, gainCoinBySetEffect, gainCoinRemainTurn;

    /// <summary>Extra coins that the server granted with the end of the stage.</summary>
    public float addServerPlusCoin;

    public float GainCoin =>
        gainCoin + gainCoinByCharacterSkill + gainCoinBySetEffect + addServerPlusCoin + gainCoinRemainTurn;

    public void addGainCoin(float val)
    {
        gainCoin += val;
        gainCoinByCharacterSkill += coinSkillShare * val;
        gainCoinBySetEffect += coinSetShare * val;
    }

    /// <summary>Coins paid for turns that were left.</summary>
    public void addCoinRemainTurn(float val) => gainCoinRemainTurn += val;

    // Time
    public double RoundStartTime, RoundEndTime;

    /// <summary>Seconds played.</summary>
    public float IngamePlayTime;

    /// <summary>Seconds left in a timed stage, and all that it was given.</summary>
    public int RemainTimeTB, playTimeTB;

    public void MinusRemainTimeTB(int minus)
    {
        if (RemainTimeTB > 0)
            RemainTimeTB -= minus;
    }

    // Score
    float scoreBySweep, scoreByCombo, scoreByChaBox, scoreByBurstBlock, scoreByLineBurst, scoreByRemainTurnCount;
    float scoreByChaBonus, scoreByLineClearChaSkill, scoreByScoreUpBooster, scoreByCheerUpBonus;
    float currentLineClearScore;

    /// <summary>The most that one combo can score.</summary>
    public int MaximumScoreByCombo;

    public bool IsMissionSuperScore;
    public int MissionSuperBlockCount { get; private set; }

    /// <summary>Percent of the last character bonus.</summary>
    public float GetPreCharacterSkillRatio { get; private set; }

    /// <summary>The score of the stage. Percentage bonuses take it as it stands when they are added.</summary>
    public float lastScore => IsMissionSuperScore
        ? scoreByBurstBlock
        : scoreBySweep + scoreByCombo + scoreByChaBox + scoreByBurstBlock + scoreByLineBurst + scoreByRemainTurnCount
            + scoreByChaBonus + scoreByLineClearChaSkill + scoreByScoreUpBooster + scoreByCheerUpBonus;

    public void addMissionSuperBlockCount() => MissionSuperBlockCount++;

    public int getScoreByMissionSuperBlock => Math.Max(2 * MissionSuperBlockCount, 1);

    public void addScoreByLineBurst(float val)
    {
        scoreByLineBurst += val;
        currentLineClearScore = val;
    }

    public void addScoreByCombo(float val) => scoreByCombo += val;

    public void addScoreByCharacterBox(float val) => scoreByChaBox += val;

    public void addScoreBySweep(float val) => scoreBySweep += val;

    public void addScoreByRemainTurnCount(float val) => scoreByRemainTurnCount += val;

    /// <summary>In a super-score mission every block scores by the super blocks so far.</summary>
    public void addScoreByBurstBlock(float val) =>
        scoreByBurstBlock += IsMissionSuperScore ? getScoreByMissionSuperBlock : val;

    public void addScoreByLineClearCharacterSkill(float percent) =>
        scoreByLineClearChaSkill += currentLineClearScore * percent * 0.01f;

    public void addScoreByCharacterBonus(float percent)
    {
        GetPreCharacterSkillRatio = percent;
        scoreByChaBonus += lastScore * percent * 0.01f;
    }

    public void addScoreByScoreUpBooster(float percent) => scoreByScoreUpBooster += lastScore * percent * 0.01f;

    public void addScoreByCheerUpBonus() =>
        scoreByCheerUpBonus += MathF.Round(lastScore * start.CheerUpBonusPercent * 0.01f, MidpointRounding.ToEven);

    // Gains
    float gainStarPoint, gainStarPointByCharacterSkill, gainStarPointBySetEffect;

    public float StarPoint => gainStarPoint + gainStarPointByCharacterSkill + gainStarPointBySetEffect;

    public void addStarPoint(float val)
    {
        gainStarPoint += val;
        gainStarPointByCharacterSkill += starSkillShare * val;
        gainStarPointBySetEffect += starSetShare * val;
    }

    public int GainHeartByRandomBox;
    public int RandomBoxCreatedCount;

    public int CreateChurrosCount, TotalGainChurrosCount, CurrentGainChurrosCount;

    public void AddGainChurrosCount(int add)
    {
        TotalGainChurrosCount += add;
        CurrentGainChurrosCount += add;
    }

    public int KeyBoxCreatedCount, GainKeyBoxCount, CurrentGainKeyBoxCount;

    public void addGainKeyBoxCount(int val)
    {
        GainKeyBoxCount += val;
        CurrentGainKeyBoxCount += val;
    }

    public int CurrentGainKavuMaskCount { get; private set; }

    /// <summary>Adds masks. False when the player would then own more than the event allows.</summary>
    public bool AddGainKavuMaskCount(int add)
    {
        if (CurrentGainKavuMaskCount + add + start.MasksOwned > (start.CheerUp?.GetValueOrDefault("CU_MASK_MAX") ?? 0))
            return false;
        CurrentGainKavuMaskCount += add;
        return true;
    }

    /// <summary>Star points reached in the hideout event.</summary>
    public int LikeCount;

    /// <summary>How often each in-play item was used, by its code.</summary>
    public readonly Dictionary<string, int> ItemUsed = [];

    public void itemUse(string itemCode) => ItemUsed[itemCode] = ItemUsed.GetValueOrDefault(itemCode) + 1;

    // Mission and turns
    public int MissionCurCount, MissionGoalCount;

    public void addCurrentMissionCount(int addVal) => MissionCurCount += addVal;

    public bool isClearMissionCount => MissionCurCount >= MissionGoalCount;

    /// <summary>Rows burst.</summary>
    public int BurstCount;

    public int TopComboCount { get; private set; }
    public int CurrentComboCount;

    public void addComboCount(int currentComboCount)
    {
        CurrentComboCount = currentComboCount;
        TopComboCount = Math.Max(TopComboCount, currentComboCount);
    }

    public int UsedTurnCount, RemainTurnCount;

    /// <summary>The turns left when the last bonus began; the server hears of them.</summary>
    public int SendRemainTurnCount;

    public bool HasTurnLimit => RemainTurnCount < IngameDefines.INFINITE_TURN;

    /// <summary>The turns that a bonus pays for. Without a turn limit there are none.</summary>
    public int PaidTurnCount => HasTurnLimit ? RemainTurnCount : 0;

    public bool isTurnEnd => RemainTurnCount <= 0;

    public void addRemainTurnCount(int val) => RemainTurnCount += val;

    // Fever
    public float FeverDurationTime = 7;
    public float MaxFeverValue = 10;
    public float FeverValue { get; private set; }

    public float GetFeverGaugeValue => FeverValue / MaxFeverValue;

    public void AddFeverValue(float value) => FeverValue += value;

    public void ResetFeverValue() => FeverValue = 0;

    public void ResetFeverDurationTime() => FeverDurationTime =
        start.ModeValue(start.IsCheerUpStage ? "CU_FEVER_TIME" : "TB_FEVERTIME_SEC");

    // What was collected, for the report at the end
    public int CollectNormalBlock, CollectNoteBlock, CollectIronPlateBlock, CollectLollipopBlock, CollectBlackholeBlock;
    public int CollectRegenBlock, CollectLight, CollectGhost, CollectUfo, CollectGimoNeon, CollectDiamond;
    public int CollectBlackBomb, CollectBlackRedBomb, CollectQDBlock, CollectQZBlock;
    public int CollectIceCapsule, CollectPaperCapsule, CollectChainCapsule;

    public void AddCollectCapsule(BlockCap cap)
    {
        if (cap is >= BlockCap.IceCap1 and <= BlockCap.IceCap5)
            CollectIceCapsule++;
        else if (cap is >= BlockCap.PaperBox1 and <= BlockCap.PaperBox5)
            CollectPaperCapsule++;
        else if (cap is >= BlockCap.ChainCap1 and <= BlockCap.ChainCap5)
            CollectChainCapsule++;
    }

    static float Share(bool counts, int percent) => counts ? percent * 0.01f : 0;
}
