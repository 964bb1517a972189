using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game.Tests;

public class TestMapTests
{
    /// <summary>The server knows nothing of such a stage, so its end must lead out without it.</summary>
    [Theory]
    [InlineData(ServedStage.Easy)]
    [InlineData(ServedStage.Short)]
    public void ADeveloperPlaysAStageFileOfTheirOwn(string drawing)
    {
        using var game = PlayedGame.InLobby();
        var host = game.Host;
        Assert.False(host.Shows("BTN_TestMap"));
        File.WriteAllBytes(StoredFiles.PathOf("1_mine.ep"), StageText.Read(drawing).WriteToByteArray());
        PopupManager.instance.Open<PopupTestMap>();
        Assert.False(host.Shows("Episode1.ep"));
        host.Advance(0.5f);
        host.Press("1_mine.ep");
        host.Advance(0.5f);
        host.Press("1");
        host.Until(() => host.Shows("PopupGameStart"));
        Assert.Equal("1_mine_1", host.Text("TXT_StageNum"));
        host.Press("BTN_Start");
        host.Until(static () => GameManager.instance?.stage is { gameState: GameState.GS_PLAY });
        var drawn = GameManager.instance!.StartRoutine(PointerBot.PlayTurn())!;
        host.Until(() => !drawn.Running);
        host.Until(() =>
        {
            if (host.Shows("Btn_Next"))
                host.Press("Btn_Next");
            return host.World.Scenes.Active == "Episode";
        });
        Assert.Equal((false, false), (Message.IsOpen, PlayState.Now.isTestMode));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyDevelopersOpenAllStages(bool isDeveloper)
    {
        using var game = PlayedGame.InLobby();
        game.Server.EveryoneIsRich = isDeveloper;
        PopupManager.instance.Open<PopupSetting>().onOpen();
        game.Host.Advance(1);
        ToC_stagelist? list = null;
        NetworkManager.instance.sendPacket<ToC_stagelist>(new ToS_stagelist(), reply => list = reply);
        game.Host.Until(() => list != null);
        Assert.Equal(isDeveloper ? (GlobalDataManager.maxStageCount, 3) : (1, 0), (list!.stageList!.Count, list.stageList[^1].star));
    }
}
