using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Counts for the quests what happens in a play, and draws what its surprise boxes hold.</summary>
public sealed class PlayCounters : Component, IStagePart
{
    Stage stage = null!;

    static QuestEventData Quests => GlobalDataManager.QuestEventData;

    public void SetUp(Stage stage) => this.stage = stage;

    public void QuestLineClear(int rows) => Quests.ComputeValueByLineClearCount(rows);

    public void QuestBombCreated(int rows) => Quests.ComputeValueCreateBombCount(rows);

    public void QuestSpecialBlock() => Quests.AddBurstSpecialBlockTotalCount(1);

    public void QuestCombo(int combo) => Quests.AddTotalComboCount(combo);

    public void QuestSkillUsed() => Quests.AddTotalChaSkillUseCount(1);

    public RandomBoxResult? DrawRandomBox(bool exceptHeart) =>
        MasterData.instance.getRandomBoxType(exceptHeart, stage.Random) is { } box ? new(box.resultcode, box.resultcount) : null;
}
