namespace Zuno.Protocol;

/// <summary>Draws characters; <c>purchaseType</c> tells the draw and its price.</summary>
public class ToS_gettinggacha : ToS_UBase
{
    public int purchaseType;
}

public class ToC_gettinggacha : ToC_UBase
{
    public List<CharacterData>? myBuddy;
}

/// <summary>Draws a character with a ticket from the mailbox.</summary>
public class ToS_ncticketgacha : ToS_UBase
{
    public int mailId;
}

public class ToC_ncticketgacha : ToC_UBase
{
    public List<CharacterData>? myBuddy;
}
