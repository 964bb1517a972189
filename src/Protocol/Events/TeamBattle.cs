/*
 * Carries the team battle's messages: load the scene, choose a team, then start, continue and end
 * a play. Strings start empty, while lists and records start null, so readers must allow for a
 * field that was left out.
 */
namespace Zuno.Protocol;

/// <summary>Asks for the team battle.</summary>
public class ToS_teambattlescene : ToS_UBase
{
    public List<string>? slotCharCodes;
}

public class ToC_teambattlescene : ToC_UBase
{
    public long rmnTime;
    public string eventCode = "", curCharCode = "";
    public CharacterData? myBuddy;
    public List<string>? charCodes;
    public List<ItemInfoPopup>? items;
    public TeamBattle? teambattle;
    public int left;
    /// <summary>
    /// Spelled with a small c, as in TeamBattleScore, while the team choice sends teamCharCode; a
    /// case-sensitive serializer treats these as two names.
    /// </summary>
    public string teamCharcode = "";
    public TeamBattleQuest? quest;
    public List<CharacterData>? slotCharacters;
}

/// <summary>Chooses a team.</summary>
public class ToS_teambattleselectteam : ToS_UBase
{
    public string teamCharCode = "";
}

public class ToC_teambattleselectteam : ToC_UBase;

/// <summary>Starts a play.</summary>
public class ToS_teambattlestart : ToS_UBase
{
    public string charCode = "";
    public List<ItemInfo>? boosters;
}

public class ToC_teambattlestart : ToC_UBase
{
    public List<ItemInfo>? boosters;
    public int left, beforeScore, skillFailCount;
}

/// <summary>Continues a play with a product.</summary>
public class ToS_teambattlecontinue : ToS_UBase
{
    /// <summary>
    /// The figures of the play so far travel with the request; ToS_teambattleend has the same four
    /// and timeBlocks.
    /// </summary>
    public int lineCrushes, acqCoin, score, playTime;
    public List<int>? timeBlocks;
    public string productCode = "";
}

public class ToC_teambattlecontinue : ToC_UBase
{
    public int beforeScore, newScore;
}

/// <summary>Reports the end of a play.</summary>
public class ToS_teambattleend : ToS_UBase
{
    public int lineCrushes, acqCoin, score, playTime, skillFailCount, skillOccurrences, combos,
        topComboCount, key, churros, stopFlag;
    public List<int>? timeBlocks;
}

public class ToC_teambattleend : ToC_UBase
{
    public int beforeScore, newScore, maxScore;
    /// <summary>
    /// A long, unlike the int scores above, so it can pass 2,147,483,647.
    /// </summary>
    public long teamScore;
    public int usercnt;
    public TeamBattleQuest? quest;
    public RankData? ranking;
}
