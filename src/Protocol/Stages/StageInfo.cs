namespace Zuno.Protocol;

/// <summary>Asks for what the start popup of a stage shows.</summary>
public class ToS_stageinfo : ToS_UBase
{
    public int episode, stage;
    public List<string>? slotCharCodes;
}

public class ToC_stageinfo : ToC_UBase
{
    public int episode, stage, score, star;
    public string curCharCode = "";
    public int charMatching;
    public string matCharType = "", stageType = "";
    public int heartInGiftbox, clearTicketInGiftbox, inChurrosEvent;
    public CharacterData? myBuddy;
    public List<ItemInfoPopup>? items;
    public QuestData? quest;
    public List<int>? tutorial;
    public List<CharacterData>? slotCharacters;
    public int stageRewardFlag;
}

/// <summary>Asks for the ranking of a stage.</summary>
public class ToS_stageranking : ToS_UBase
{
    public int episode, stage;
}

public class ToC_stageranking : ToC_UBase
{
    public int episode, stage;
}
