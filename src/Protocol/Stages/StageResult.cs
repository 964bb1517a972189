namespace Zuno.Protocol;

/// <summary>Reports the end of a play with its statistics.</summary>
public class ToS_stageresult : ToS_UBase
{
    public int episode, stage, stopFlag, missionFlag, causeOfFail, usedTurns, rmnTurns, lineCrushes, key,
        churros, score, acqHeart, acqCoin, skillFailCount, spaceFailCount, blackBomb, redBomb, fireBomb;
    public int[]? nLineCrushes;
    public int combos, topComboCount, specialBlocks, skillOccurrences, missionCount, playTime, normalBlocks,
        note, ironPlate, lollipop, blackhole, regen, light, ghost, ufo, gimoNeon, diamond, erasedBlackBomb,
        erasedBomb, qdBlock, qzBlock, ice, paper, chain;
    public bool inSpecialQuest, isFreeContinue;
    public List<ItemInfo>? items;
    public List<int>? tutorial;
}

public class ToC_stageresult : ToC_UBase
{
    public int stopFlag, missionFlag, causeOfFail, nextStOpFlag, newDecoFlag, score, star;
    public CharacterData? myBuddy;
    public EventStageClearData? eventReward;
    public List<RankData>? ranking;
    public RankData? myRank;
    public EventPromotion? promotionEvent;
}
