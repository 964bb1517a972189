namespace Zuno.Protocol;

/// <summary>Reports a step of the guided tutorial and takes its rewards.</summary>
public class ToS_tutorialfirst : ToS_UBase
{
    public int tutorialIndex;
}

public class ToC_tutorialfirst : ToC_UBase
{
    public int tutorialIndex;
    public List<EventReward>? rewards;
    public CharacterData? myBuddy;
}

/// <summary>Ends the prologue with the first character chosen.</summary>
public class ToS_prologend : ToS_UBase
{
    public string charCode = "";
}

public class ToC_prologend : ToC_UBase
{
    public CharacterData? myBuddy;
}
