using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>What the board does after items and boosters have burst a part of it.</summary>
public sealed class BlastEnds(Stage stage)
{
    const float GeneratorSeconds = 0.5f;

    /// <summary>Generators that were hit fire, and burst snowballs and chain bunches hand out their caps.</summary>
    public IEnumerator<Wait> FollowBlast()
    {
        if (stage.generators.mGeneration.Count > 0)
        {
            stage.generators.ProcessGenerationEffect();
            yield return Wait.Seconds(GeneratorSeconds);
            yield return Wait.Run(stage.generators.processGeneration());
        }
        yield return Wait.Run(stage.capGifts.processGiveAllCapsuleStat());
        yield return Wait.Run(FollowFreed());
    }

    /// <summary>What lost its cap feels at once what lies on it and below it: bubbles burst, black holes swallow.</summary>
    public IEnumerator<Wait> FollowFreed()
    {
        stage.bursts.CheckPressedBubble();
        return stage.blackHoles.SwallowFreed();
    }
}
