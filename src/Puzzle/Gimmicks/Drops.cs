using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Random boxes, key boxes and churros: after a burst they take the place of colour blocks, and are shown when they were collected.</summary>
public sealed class Drops
{
    const float AppearSeconds = 0.05f;
    const float baseRandomBoxRatio = 0.1f;
    const float RatioStep = 0.03f;
    const float MostRatio = 0.4f;
    const int BestKeyBoxGrade = 4;

    readonly Stage stage;
    readonly BoxDrops drops;
    readonly DropLimits limits;
    readonly int maxRandomBoxes;
    float currentRandomBoxRatio = baseRandomBoxRatio;

    internal Drops(Stage stage)
    {
        this.stage = stage;
        drops = stage.start.Drops;
        limits = new DropLimits(stage);
        maxRandomBoxes = stage.start.Skill is { Code: "boxmaker" } skill ? skill.Share : 0;
    }

    /// <summary>The churros event runs and reaches this stage.</summary>
    public bool MakesChurros => limits.churrosGen;

    /// <summary>The character's box skill: its chance grows until it makes a box.</summary>
    public IEnumerator<Wait> processRandomBox()
    {
        if (stage.statistics.RandomBoxCreatedCount >= maxRandomBoxes)
            yield break;
        if (currentRandomBoxRatio < stage.Random.Value() || !TurnIntoBox(EN_DOL.RANDOMBOX))
        {
            currentRandomBoxRatio = Math.Min(currentRandomBoxRatio + RatioStep, MostRatio);
            yield break;
        }
        stage.View.Logged("random box occur");
        stage.statistics.RandomBoxCreatedCount++;
        currentRandomBoxRatio = baseRandomBoxRatio;
        yield return Wait.Seconds(AppearSeconds);
    }

    public IEnumerator<Wait> processKeyBox()
    {
        if (drops.KeyBoxGrade > BestKeyBoxGrade || stage.statistics.KeyBoxCreatedCount >= limits.maxKeyBlockCount
            || stage.Random.Next(2) == 0 || !TurnIntoBox(EN_DOL.KEYBOX))
            yield break;
        stage.View.Logged("key box generated!!");
        stage.statistics.KeyBoxCreatedCount++;
        yield return Wait.Seconds(AppearSeconds);
    }

    public IEnumerator<Wait> processChurrosGen()
    {
        if (!limits.churrosGen || stage.statistics.CreateChurrosCount >= limits.createMaxChurrosCount
            || stage.finder.Count(static cell => cell.dolKind == EN_DOL.CHURROS) >= limits.displayMaxChurrosCount
            || stage.Random.Value() > limits.createChurrosRatio || !TurnIntoBox(EN_DOL.CHURROS))
            yield break;
        stage.View.Logged("Churros generated!!");
        stage.statistics.CreateChurrosCount++;
        yield return Wait.Seconds(AppearSeconds);
    }

    /// <summary>A colour block becomes a box. False when there is none.</summary>
    bool TurnIntoBox(EN_DOL box)
    {
        var pos = stage.finder.findRandomNormalBlock();
        if (pos == CellPos.None)
            return false;
        var cell = stage.board.cells[pos];
        stage.generation.TurnInto(cell, box);
        if (box == EN_DOL.CHURROS)
            cell.dolID = stage.board.statGenID++;
        return true;
    }

    /// <summary>Shows the key boxes collected since the last time.</summary>
    public void ProcessKeyBoxEffect()
    {
        var count = stage.statistics.CurrentGainKeyBoxCount;
        if (!drops.KeyBoxes || count == 0)
            return;
        stage.View.Sound(stage.start.IsTimed ? "challenge_box_key_get" : "game_box_key_get");
        stage.View.KeyBoxesCollected(Math.Min(drops.KeyBoxGrade, BestKeyBoxGrade), count);
        stage.statistics.CurrentGainKeyBoxCount = 0;
    }

    /// <summary>Shows the churros collected since the last time.</summary>
    public void ProcessChurrosEffect()
    {
        var count = stage.statistics.CurrentGainChurrosCount;
        if (count == 0)
            return;
        var atlas = drops.ChurrosAtlas;
        stage.View.Sound(atlas is "churros" or "honeychurros" ? $"game_box_{atlas}_get"
            : atlas.Contains("milk") ? "game_box_milk_get" : "game_box_event_get");
        stage.View.ChurrosCollected(atlas, count);
        stage.statistics.CurrentGainChurrosCount = 0;
    }
}
