using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The mini-hammer item: it strikes one block.</summary>
public sealed class MiniHammer(Stage stage)
{
    const float SwingSeconds = 0.2f;

    /// <summary>The hammer is striking; the board doesn't move and takes no touch.</summary>
    public bool b_usingMiniHammer { get; private set; }

    /// <summary>Any block but a free lollipop, and a black hole only while it is at rest.</summary>
    public static bool Takes(Block block) => !block.isNormalNeutronBlock
        || (block.dolKind == EN_DOL.BLACKHOLE && !block.m_isActionBlackHoleBlock);

    public void Use(Block target)
    {
        if (!b_usingMiniHammer)
            stage.Clock.Start(Cor_ProcessMiniHammer(target));
    }

    IEnumerator<Wait> Cor_ProcessMiniHammer(Block target)
    {
        b_usingMiniHammer = true;
        stage.View.HammerStrikes(target.Cell!.Pos);
        yield return Wait.Seconds(SwingSeconds);
        stage.items.ItemUseSuccess(ITEMCODE.IT_MINIHAM);
        stage.rows.PrepareBurst(first: true);
        if (target.Cell is { } cell)
            stage.hammerHits.processAllHammerBurst(cell, isKingHammer: false);
        yield return Wait.Run(stage.hammerHits.Cor_EndAllHammerBurst());
        b_usingMiniHammer = false;
    }
}
