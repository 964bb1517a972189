namespace Zuno.Protocol;

/// <summary>A room: what stands in its areas and which decorations are owned.</summary>
public class RoomData
{
    public int roomId;
    public List<AreaData>? areaList;
    public List<string>? decoList;
}

/// <summary>What stands in an area: a decoration, a character or nothing.</summary>
public class AreaData
{
    public int areaId;
    public string decoCode = "";
}
