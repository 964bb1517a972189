using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What quests count during a play, and the quests that count taps on a screen.</summary>
public sealed class QuestEventData
{
    /// <summary>How often lines burst together, by their number; the first entry is for one line.</summary>
    public int[] LineBurstCountInGameByNLine { get; } = new int[10];

    public int TotalComboCountInGame { get; private set; }

    public int BurstSpecialBlockTotalCountInGame { get; private set; }

    public int TotalChaSkillUseCount { get; private set; }

    public int CreateCubeBombCount { get; private set; }

    public int CreateSuperBombCount { get; private set; }

    public int CreateThreeVertBombCount { get; private set; }

    public EventClickData ecDataCharacterCollection { get; set; } = new();

    public EventClickData ecDataCharacterDetail { get; set; } = new();

    public EventClickData ecDataEpCharacter { get; set; } = new();

    public EventClickData ecDataGacha { get; set; } = new();

    public void AddTotalComboCount(int count) => TotalComboCountInGame += Math.Max(0, count);

    public void AddBurstSpecialBlockTotalCount(int count) => BurstSpecialBlockTotalCountInGame += count;

    public void AddTotalChaSkillUseCount(int count) => TotalChaSkillUseCount += count;

    public void ComputeValueByLineClearCount(int lineClearCount)
    {
        if (lineClearCount >= 1 && lineClearCount <= LineBurstCountInGameByNLine.Length)
            LineBurstCountInGameByNLine[lineClearCount - 1]++;
    }

    /// <summary>Counts the bomb that a burst of this many lines makes.</summary>
    public void ComputeValueCreateBombCount(int lineClearCount)
    {
        switch (lineClearCount)
        {
            case 1: break;
            case 2: CreateCubeBombCount++; break;
            case 3: CreateSuperBombCount++; break;
            default: CreateThreeVertBombCount++; break;
        }
    }

    /// <summary>Begins a new play; the tap quests go on.</summary>
    internal void Clear()
    {
        Array.Clear(LineBurstCountInGameByNLine);
        TotalComboCountInGame = BurstSpecialBlockTotalCountInGame = TotalChaSkillUseCount = 0;
        CreateCubeBombCount = CreateSuperBombCount = CreateThreeVertBombCount = 0;
    }
}
