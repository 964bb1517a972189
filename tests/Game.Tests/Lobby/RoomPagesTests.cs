using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game.Tests;

/// <summary>The rooms of the lobby, one of which shows at a time.</summary>
public sealed class RoomPagesTests : ScriptedGame
{
    [Fact]
    public void SwipesAndTheSliderLeadFromRoomToRoom()
    {
        Enter(rooms: 2);
        Enter(rooms: 3);
        Assert.Equal(2, Page);
        Host.Advance(1);
        Assert.Equal((true, 1f), (Host.Find<RoomSpeech>().txt_Text.Printed.Contains("another"), Host.Find<RoomSpeech>().Object.Alpha));
        Swipe(-400);
        Assert.Equal(2, Page);
        Swipe(200);
        Assert.Equal(2, Page);
        Swipe(240);
        Assert.Equal(1, Page);
        Swipe(400);
        Swipe(400);
        Assert.Equal((0, 0f), (Page, Host.Find<Slider>().Value));
        var slider = Host.Find<Slider>();
        Host.Press(Vector2.Transform(new(slider.Get<HitArea>()!.Area.Right - 1, 0), slider.Object.ToWorld));
        Assert.Equal(2, Page);

        Enter(rooms: 1);
        Assert.Equal((0, false), (Page, Host.World.FindActive<Slider>() != null));
        Swipe(-400);
        Assert.Equal(0, Page);
    }

    /// <summary>The room that fills the screen, when the house has come to rest.</summary>
    int Page
    {
        get
        {
            Host.Advance(0.3f);
            var page = RoomPages.LastSeen;
            Assert.Equal(-753 * page, Host.Find("Body").Position.Y, 1f);
            return page;
        }
    }

    void Enter(int rooms)
    {
        Server.Reply("lounge", new ToC_lounge { maxStage = 1, maxEpisode = 1, curStage = 1, curEpisode = 1, curCharCode = "C_QZ01_001", roomList = [.. Enumerable.Range(0, rooms).Select(static _ => new RoomData { roomId = 1 })] });
        SceneManager.instance.ChangeScene("Episode");
        Host.Step(3);
        Host.Until(() => UIManager.instance.isEndLoungePacket && PopupManager.instance.loading == null);
    }

    void Swipe(float up) => Host.Drag(new(40, 0), new(40, up));
}
