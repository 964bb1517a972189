namespace Zuno.Protocol;

/// <summary>Asks for the amethyst draw.</summary>
public class ToS_agachascene : ToS_UBase;

public class ToC_agachascene : ToC_UBase
{
    public string eventCode = "";
    public long rmnTime;
    public int gettingCount, gettingMax, specialCount, specialMax;
}

/// <summary>Draws, paid by the cost key.</summary>
public class ToS_agachagetting : ToS_UBase
{
    public string costKey = "";
}

public class ToC_agachagetting : ToC_UBase
{
    public List<EventReward>? rewards;
    public int gettingCount, gettingMax;
}

/// <summary>Takes the special reward of a full gauge.</summary>
public class ToS_agachaspecial : ToS_UBase;

public class ToC_agachaspecial : ToC_UBase
{
    public List<EventReward>? rewards;
    public int gettingCount, gettingMax, specialCount, specialMax;
}
