namespace Zuno.Protocol;

/// <summary>The envelope of a request: the operation and its data.</summary>
public class RequestPacketFrame
{
    public string code = "";
    public ToS_Base? data;
}
