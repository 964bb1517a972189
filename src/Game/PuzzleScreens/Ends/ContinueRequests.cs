using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Buys continues. The server takes the price and counts them.</summary>
static class ContinueRequests
{
    /// <param name="done">The play may go on.</param>
    /// <param name="failed">Nothing was bought.</param>
    public static void Send(Stage stage, string productType, ContinueKind kind, Action done, Action failed)
    {
        // The gift for players who came back has one request in all modes.
        var request = kind == ContinueKind.Free
            ? new ToS_stagecontinue { stage = GlobalDataManager.UserData.userCurStage + 1 } : StageMode.Now.Continue();
        var product = MasterData.instance.GetSaleProductCode(productType);
        switch (request)
        {
            case ToS_stagecontinue turns: Fill(turns, stage, product, kind); break;
            case ToS_cheerupcontinue round: round.productCode = product; break;
            case ToS_teambattlecontinue battle: Fill(battle, stage, product); break;
        }
        NetworkManager.instance.sendPacket(request, reply =>
        {
            Take(reply);
            // It may be used up at once, and whoever buys another one then means it.
            NetworkManager.instance.pendingList.Remove(nameof(ToS_stagecontinue));
            PlayState.Now.cbuIsFreeContinue |= kind == ContinueKind.Free;
            done();
        }, failed);
    }

    static void Fill(ToS_stagecontinue request, Stage stage, string product, ContinueKind kind)
    {
        var statistics = stage.statistics;
        request.episode = GlobalDataManager.UserData.userCurEpisode + 1;
        request.causeOfFail = (int)stage.ends.endReason;
        request.usedTurns = statistics.UsedTurnCount;
        request.rmnTurns = statistics.SendRemainTurnCount;
        request.lineCrushes = statistics.BurstCount;
        request.key = statistics.GainKeyBoxCount;
        request.churros = statistics.TotalGainChurrosCount;
        request.productCode = product;
        request.isFreeContinue = kind == ContinueKind.Free;
        request.isAdContinue = kind == ContinueKind.Ad;
    }

    static void Fill(ToS_teambattlecontinue request, Stage stage, string product)
    {
        var statistics = stage.statistics;
        request.lineCrushes = statistics.BurstCount;
        request.acqCoin = (int)statistics.GainCoin;
        request.score = (int)statistics.lastScore;
        request.playTime = statistics.playTimeTB;
        request.timeBlocks = [.. stage.timer.list_TimeBlock];
        request.productCode = product;
    }

    /// <summary>After the last continue that the mode allows, the next failure ends the play.</summary>
    static void Take(ToC_Base reply)
    {
        switch (reply)
        {
            case ToC_stagecontinue turns:
                PlayState.Now.continueCount = turns.continuation;
                PlayState.Now.adContinueStartTime = World.Current.Time.UnixNow;
                PlayState.Now.adContinueCoolTime = turns.adContinueCoolTime;
                PlayState.Now.freeContinueBuffTime = turns.freeContinueBuffTime;
                break;
            case ToC_cheerupcontinue round:
                PlayState.Now.continueCount = round.continueCnt;
                break;
            default:
                PlayState.Now.continueCount++;
                break;
        }
        PlayState.Now.b_ForceFail = PlayState.Now.continueCount >= PlayState.Now.maxContinueCount;
    }
}

/// <summary>How a continue is paid for.</summary>
enum ContinueKind { Paid, Free, Ad }
