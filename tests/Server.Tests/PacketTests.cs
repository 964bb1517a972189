using System.Text;
using Zuno.Protocol;

namespace Zuno.Server.Tests;

public class PacketTests
{
    [Fact]
    public void EveryOperationHasARequestAndAReply()
    {
        var packets = typeof(Packets).Assembly.GetTypes().Where(t => t.IsClass && t.Name.StartsWith("To")).ToList();
        var operations = packets.Where(t => t.IsSubclassOf(typeof(ToS_Base)) && t != typeof(ToS_UBase))
            .Select(static type => Packets.parsePacketName(Activator.CreateInstance(type)!)).ToList();

        Assert.NotEmpty(operations);
        Assert.All(operations, operation =>
        {
            var reply = Activator.CreateInstance(Packets.ReplyType(operation)!)!;
            Assert.IsType(reply.GetType(), PacketJson.Read(PacketJson.Write(reply), reply.GetType()));
        });
    }

    [Fact]
    public void TheEnvelopeCarriesTheWholeRequest()
    {
        var request = new ToS_seend { stage = 3, userId = 7, clientVersion = "1.0", items = [new() { itemCode = "IT_HAMMER" }] };
        var body = PacketJson.Write(new RequestPacketFrame { code = Packets.parsePacketName(request), data = request });

        Assert.Equal("\"seend\"", Encoding.UTF8.GetString(PacketJson.Member(body, "code").Span));
        var read = PacketJson.Read<ToS_seend>(PacketJson.Member(body, "data").Span);
        Assert.Equal((3, 7, "1.0", "IT_HAMMER"), (read.stage, read.userId, read.clientVersion, read.items![0].itemCode));
    }

    [Fact]
    public void OnlyWhatWasSentIsKnown()
    {
        var reply = PacketJson.Read<ToC_lounge>("""{"heart":0,"gameId":null,"mid":"코드"}"""u8);
        Assert.Equal((0, ToC_UBase.emptyValue, ToC_UBase.emptyValue, 0, ""),
            (reply.heart, reply.freeRuby, reply.setRmnTime, reply.maxStage, reply.gameId));

        var written = Encoding.UTF8.GetString(PacketJson.Write(reply));
        Assert.Contains("\"heart\":0", written);
        Assert.Contains("코드", written);
        Assert.DoesNotContain("freeRuby", written);
        Assert.DoesNotContain("null", written);
    }

    /// <summary>Not every client and server knows both places.</summary>
    [Fact]
    public void AFriendWhoWasWonIsFoundInEitherPlace()
    {
        var sent = Encoding.UTF8.GetString(PacketJson.Write(new ToC_cheeruprivalgift { reward = new() { rewardType = "CHAR", friend = new() { charCode = "C_QY01_003" } } }));
        Assert.Contains("\"myBuddy\":{\"charCode\":\"C_QY01_003\"", sent);
        Assert.Equal("C_QY01_003", PacketJson.Read<ToC_cheeruprivalgift>(Encoding.UTF8.GetBytes(sent.Replace("friend", "unknown"))).reward!.friend!.charCode);
    }

    [Fact]
    public void ASignatureCoversBodyAndTime()
    {
        var key = Encoding.UTF8.GetBytes("key");
        Assert.Equal(Convert.ToBase64String(Crypto.HashHMAC("{\"code\":\"heartbeat\"}1700000100", key)),
            Crypto.Signature("{\"code\":\"heartbeat\"}"u8, "1700000100", key));
    }
}
