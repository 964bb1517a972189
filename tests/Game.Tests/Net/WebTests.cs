using SkiaSharp;
using Zuno.Engine;

namespace Zuno.Game.Tests;

public sealed class WebTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly ScriptedServer server = new();

    public void Dispose()
    {
        server.Dispose();
        host.Dispose();
    }

    [Fact]
    public void AFaceIsDownloadedOnce()
    {
        server.Answers("face.png", _ => new("", File: Picture(2, 3)));
        UIManager.instance.list_SNSFriendInfo.Add(new() { snsId = "friend", url = server.Address + "face.png" });
        Assert.Null(UIManager.instance.GetProfile("friend"));
        host.Step();
        Assert.Equal(new(2, 3), UIManager.instance.GetProfile("friend")!.Size);
        Assert.Single(server.Requests);
    }

    [Theory]
    [InlineData("text")]
    [InlineData("huge")]
    public void WhatIsNoSensiblePictureIsLeftOut(string kind)
    {
        server.Answers("face.png", _ => new("", File: kind switch
        {
            "huge" => Picture(5000, 1),
            _ => "<html>"u8.ToArray(),
        }));
        UIManager.instance.GetProfile("friend", server.Address + "face.png");
        host.Step();
        Assert.Null(UIManager.instance.GetProfile("friend", server.Address + "face.png"));
        Assert.Single(server.Requests);
    }

    [Fact]
    public void TasksTellHowTheyEnded()
    {
        server.Answers("list", _ => new("목록"));
        server.Answers("gone", _ => new("", Status: 404));
        var ends = new List<(int, string?)>();
        foreach (var address in new[] { "list", "gone" })
            host.World.Routines.Start(TinyWWW.getText(server.Address + address, 5, (code, text) => ends.Add((code, text))));
        host.Step();
        host.World.Background.Delay = float.PositiveInfinity;
        host.World.Routines.Start(TinyWWW.getText(server.Address + "list", 5, (code, text) => ends.Add((code, text))));
        host.Advance(5.1f);
        Assert.Equal([(TinyWWW.Success, "목록"), (TinyWWW.Failure, null), (TinyWWW.TimeOver, null)], ends);
    }

    [Fact]
    public void APostCarriesItsHeaders()
    {
        server.Answers("echo", static request => new($"{request.Headers["Mark"]} {request.Text}"));
        var heard = "";
        host.World.Routines.Start(TinyWWW.getText(server.Address + "echo", "data"u8.ToArray(), new() { ["Mark"] = "7" }, 5, (ok, text) => heard = $"{ok} {text}"));
        host.Step();
        Assert.Equal("True 7 data", heard);
    }

    [Fact]
    public async Task ASocketReadsAPage()
    {
        server.Answers("page", _ => new(new string('x', 200_000)));
        var reply = new TaskCompletionSource<VornWWW.WWWResult?>();
        new VornWWW().req(server.Address + "page", reply.SetResult);
        var result = await reply.Task.WaitAsync(TimeSpan.FromMinutes(1));
        Assert.Equal((200, 200_000), (result!.responseCode, result.bodyLength));
    }

    static byte[] Picture(int width, int height)
    {
        using var bitmap = new SKBitmap(width, height);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }
}
