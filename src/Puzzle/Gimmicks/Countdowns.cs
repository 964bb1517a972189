namespace Zuno.Puzzle;

/// <summary>Black-hole blocks and regenerating iron count the turns: the ones erupt, the others heal.</summary>
public sealed class Countdowns(Stage stage)
{
    const float InhaleSeconds = 0.5f;
    const float EruptSeconds = 1;

    readonly Board board = stage.board;

    /// <summary>Black holes that reached zero, black holes on burst rows, and iron that may heal.</summary>
    readonly List<Block> m_blockHoleBlockList = [], m_blockHoleBlockBurstList = [], m_regenBlockList = [];

    /// <summary>Counts a used turn, except in the rows that it bursts.</summary>
    public void CountDown(List<int> burstRows)
    {
        if (!board.flagBlackholeBlock && !board.flagRegenBlock)
            return;
        for (var y = 0; y <= Board.yMax; y++)
        {
            for (var x = 0; x <= Board.xMax && !burstRows.Contains(y); x++)
            {
                if (board.getBlock(x, y) is not { isCapsulaState: false } block)
                    continue;
                if (block.dolKind == EN_DOL.BLACKHOLE)
                    BlackholeBlockCountdown(block);
                else if (block.dolKind == EN_DOL.REGEN)
                    RegenBlockCountdown(block);
            }
        }
    }

    void BlackholeBlockCountdown(Block hole)
    {
        hole.m_isBurstBlackHoleBlock = false;
        if (!hole.dealDamage(1) && !m_blockHoleBlockList.Contains(hole))
            m_blockHoleBlockList.Add(hole);
    }

    void RegenBlockCountdown(Block iron)
    {
        iron.SetRegenCountDown();
        if (iron.regenCount == 0 && !m_regenBlockList.Contains(iron))
            m_regenBlockList.Add(iron);
    }

    /// <summary>A burst went through these rows: their black holes start to count anew.</summary>
    public void AddBurstBlackholeBlock(List<int> burstRows)
    {
        if (!board.flagBlackholeBlock)
            return;
        foreach (var y in burstRows)
        {
            for (var x = 0; x <= Board.xMax; x++)
            {
                if (board.getBlock(x, y) is { dolKind: EN_DOL.BLACKHOLE, isCapsulaState: false } block
                    && !m_blockHoleBlockBurstList.Contains(block))
                    m_blockHoleBlockBurstList.Add(block);
            }
        }
    }

    /// <summary>Lets the blocks act whose count is over. Called when the board is at rest.</summary>
    public void Process()
    {
        foreach (var hole in m_blockHoleBlockBurstList)
        {
            if (hole is { dolKind: EN_DOL.BLACKHOLE, isCapsulaState: false, Cell: not null })
                hole.setFullVital();
        }
        foreach (var hole in m_blockHoleBlockList)
        {
            if (hole is not { dolKind: EN_DOL.BLACKHOLE, vitalStat: <= 0, Cell: { } cell })
                continue;
            hole.setFullVital();
            if (!hole.isCapsulaState && !hole.m_isBurstBlackHoleBlock)
                Erupt(hole, cell);
        }
        foreach (var iron in m_regenBlockList)
        {
            if (iron is { dolKind: EN_DOL.REGEN, isCapsulaState: false, regenCount: 0, Cell: not null })
                iron.SetFullRegenCount(isRegen: true);
        }
        m_blockHoleBlockList.Clear();
        m_blockHoleBlockBurstList.Clear();
        m_regenBlockList.Clear();
    }

    /// <summary>A black hole swallows its neighbours, whatever they are, but no other black hole.</summary>
    void Erupt(Block hole, CellInfo center)
    {
        hole.m_isActionBlackHoleBlock = true;
        stage.Clock.After(EruptSeconds, () => hole.m_isActionBlackHoleBlock = false);
        stage.View.BlackHoleErupts(hole, EruptSeconds);
        stage.View.Sound("game_block_blackhole");
        for (var y = center.y - 1; y <= center.y + 1; y++)
        {
            for (var x = center.x - 1; x <= center.x + 1; x++)
            {
                if (board.getCellInfo(x, y) is not { block: { } block } cell
                    || block is { dolKind: EN_DOL.BLACKHOLE, isCapsulaState: false })
                    continue;
                cell.makeEmptyBlock();
                stage.motion.PlayBlackHoleBlockInhale(block, cell.Pos, center.Pos, InhaleSeconds);
            }
        }
    }
}
