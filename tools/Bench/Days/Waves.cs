using Zuno.Protocol;
using Zuno.Puzzle;

namespace Zuno.Bench.Days;

/// <summary>Runs of several stages: a lost stage ends the run.</summary>
static class Waves
{
    public static bool Party(Person person)
    {
        var scene = person.Ask<ToC_wavescene>(new ToS_wavescene());
        person.Note("wave party", scene.eventCode, scene.waveOrder - 1, scene.openRmnTimes!.Count);
        if (scene.currentStage is not { } first || scene.openRmnTimes.Take(scene.waveOrder).Sum() > 0 || !person.HasHearts)
            return false;
        person.Ask<ToC_wavestart>(new ToS_wavestart { charCode = person.Friend, boosters = person.Boosters("BS_ADDTURN") });
        Run(person, first, INGAME_EVENT_TYPE.WAVE, new ToS_wavecontinue(), play => person.Ask<ToC_waveend>(play.Report<ToS_waveend>()).nextStage);
        return true;
    }

    public static bool Jigsaw(Person person)
    {
        var scene = person.Ask<ToC_wave2scene>(new ToS_wave2scene());
        person.Note("jigsaw", scene.eventCode, scene.clearWaveOrder, scene.waves!.Count);
        if (scene.waves!.Find(static wave => wave.clearCount == 0) is not { } wave || !person.HasHearts)
            return false;
        person.Ask<ToC_wave2start>(new ToS_wave2start { waveOrder = wave.waveOrder, charCode = person.Friend, boosters = person.Boosters("BS_ADDTURN") });
        Run(person, wave.stageInfo!, INGAME_EVENT_TYPE.WAVE2, new ToS_wave2continue { waveOrder = wave.waveOrder },
            play => person.Ask<ToC_wave2end>(play.Report<ToS_wave2end>()).nextStageInfo);
        return true;
    }

    public static bool Makeover(Person person)
    {
        var scene = person.Ask<ToC_wedscene>(new ToS_wedscene());
        person.Note("room makeover", scene.eventCode, scene.waveOrder - 1, scene.waveOrderMax);
        if (scene.stageInfo is not { } first || !person.HasHearts)
            return false;
        person.Ask<ToC_wedstagestart>(new ToS_wedstagestart { waveOrder = scene.waveOrder });
        Run(person, first, INGAME_EVENT_TYPE.WAVEDECO, new ToS_wedstagecontinue { waveOrder = scene.waveOrder },
            play => person.Ask<ToC_wedstageend>(play.Report<ToS_wedstageend>()).nextStageInfo);
        return true;
    }

    /// <param name="end">Reports a stage and gives the next one.</param>
    static void Run(Person person, WaveStage first, INGAME_EVENT_TYPE type, ToS_stagecontinue goOn, Func<StagePlay, WaveStage?> end)
    {
        var turns = 0;
        var (coins, keys) = (0, 0);
        for (var stage = first; stage != null;)
        {
            var options = new StageOptions { EventType = type, Drops = person.Drops, CarriedTurns = turns, IsLastOfWave = stage.index + 1 == stage.stage_count };
            var play = person.Play("Episode" + stage.episode, stage.stage, options, goOn: goOn);
            // The server hears of the whole run.
            (play.CoinsBefore, play.KeysBefore) = (coins, keys);
            (turns, coins, keys) = (play.TurnsLeft, coins + play.Coins, keys + play.Keys);
            stage = end(play);
        }
    }
}
