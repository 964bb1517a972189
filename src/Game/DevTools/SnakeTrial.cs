using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Steers the snake, for pictures and tests.</summary>
public static class SnakeTrial
{
    /// <summary>Plays on for some seconds, or until the run ends.</summary>
    public static IEnumerator<Wait> Play(float seconds)
    {
        var main = World.Current.FindActive<SnakeGameMain>()!;
        yield return Wait.Until(() => main.Run != null);
        var run = main.Run!;
        var bot = new SnakeBot(run, seed: 1);
        for (var end = World.Current.Time.Now + seconds; World.Current.Time.Now < end && run.IsPlaying;)
        {
            var from = run.Body.Head.CellPos;
            if (bot.Choose() is var direction && direction != run.Steering.Direction)
                main.OnClickBtnArrow(direction);
            yield return Wait.Until(() => run.Body.Head.CellPos != from || !run.IsPlaying);
        }
    }
}
