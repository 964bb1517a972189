namespace Zuno.Protocol;

/// <summary>Asks for a page of the stamp board; page 0 is the selected one.</summary>
public class ToS_stampscene : ToS_UBase
{
    public int page, selectFlag;
}

public class ToC_stampscene : ToC_UBase
{
    public long rmnTime;
    public string eventCode = "";
    public int curPage, selPage, pageCount, allClearFlag;
    public List<int>? pageInfos;
    public EventPageData? page;
}

/// <summary>Selects a page.</summary>
public class ToS_stamppage : ToS_UBase
{
    public int page;
}

public class ToC_stamppage : ToC_UBase
{
    public int page;
}

/// <summary>Takes the reward of a page.</summary>
public class ToS_stampreward : ToS_UBase
{
    public int page;
}

public class ToC_stampreward : ToC_UBase
{
    public int csKey, newTag;
}
