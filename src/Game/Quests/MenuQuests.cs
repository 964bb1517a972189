using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>What the special quest and the normal ones have in common.</summary>
static class MenuQuests
{
    const int Finished = 2;

    extension(NormalQuestData quest)
    {
        public bool IsFinished => quest.isComplete == Finished || quest.curValue == quest.maxValue;
    }

    /// <summary>A text with two gaps names the stage and the target, one with a single gap the stage if there is one.</summary>
    public static void Describe(ZNLabel label, DBQuestData row, NormalQuestData quest)
    {
        var text = MasterData.instance.getString(row.stringkey) ?? "";
        if (text.Contains("{0}", StringComparison.Ordinal) && text.Contains("{1}", StringComparison.Ordinal))
            label.SetKey(row.stringkey, quest.stage, quest.maxValue);
        else
            label.SetKey(row.stringkey, quest.stage > 0 ? quest.stage : quest.maxValue);
    }
}
