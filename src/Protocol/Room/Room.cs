namespace Zuno.Protocol;

/// <summary>Asks for the rooms and the characters that can be placed.</summary>
public class ToS_roomscene : ToS_UBase;

public class ToC_roomscene : ToC_UBase
{
    public List<RoomData>? roomList;
    public List<CharacterData>? buddys;
}

/// <summary>Puts a decoration or a character into an area.</summary>
public class ToS_roomdecochange : ToS_UBase
{
    public int roomId, areaId;
    public string decoCode = "";
}

public class ToC_roomdecochange : ToC_UBase
{
    public int roomId, areaId;
    public string decoCode = "";
}

/// <summary>Puts a whole set of decorations into a room.</summary>
public class ToS_roomdecoset : ToS_UBase
{
    public int roomId;
    public List<AreaData>? decoList;
}

public class ToC_roomdecoset : ToC_UBase
{
    public int roomId;
    public List<AreaData>? decoList;
}

/// <summary>Buys a decoration and puts it into an area.</summary>
public class ToS_roomdecobuy : ToS_UBase
{
    public string costType = "";
    public int roomId, areaId;
    public string decoCode = "";
}

public class ToC_roomdecobuy : ToC_UBase
{
    public int roomId, areaId;
    public string decoCode = "";
}

/// <summary>Buys a room package.</summary>
public class ToS_purchaseroompackage : ToS_UBase
{
    public string productCode = "", receipt = "";
}

public class ToC_purchaseroompackage : ToC_UBase
{
    public string productCode = "";
}
