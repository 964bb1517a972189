using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>What blocks sound like when they come, are hit and go.</summary>
public sealed class BlockSounds : Component, IStagePart
{
    const string Fuse = "game_bomb_spark";

    readonly HashSet<Block> burning = [];

    public static string? OfNew(EN_DOL kind) => kind switch
    {
        EN_DOL.BOMB_CUBE or EN_DOL.BOMB_VERT or EN_DOL.BOMB_HORZ or EN_DOL.BOMB_SUPER or EN_DOL.BOMB_THREEVERT => "game_bomb_drop",
        EN_DOL.HARDEN => "block_harden_born",
        EN_DOL.FEVER or EN_DOL.KAVUMASK => "cl_fever_star",
        EN_DOL.COIN_BOX => "game_skill_coinblock",
        EN_DOL.KEYBOX or EN_DOL.CHURROS => "game_key",
        EN_DOL.RANDOMBOX => "game_skill_randombox",
        _ => null,
    };

    public static string? OfLast(EN_DOL kind) => kind switch
    {
        EN_DOL.BOMB_CUBE => "game_blackbomb_explosion",
        EN_DOL.BOMB_VERT or EN_DOL.BOMB_HORZ => "game_heightbomb_explosion",
        EN_DOL.BOMB_SUPER => "game_redbomb_explosion",
        EN_DOL.BOMB_THREEVERT => "game_bombstar_explosion",
        EN_DOL.HARDEN => "block_harden_crush",
        EN_DOL.FEVER or EN_DOL.KAVUMASK => "ui_score",
        EN_DOL.CHURROS or EN_DOL.KEYBOX => "game_score_plus",
        EN_DOL.NUCLEAR => "bs_ctbomb_use",
        EN_DOL.DIAMOND => "game_block_diamond",
        EN_DOL.FIRECRACKER => "game_block_firework",
        EN_DOL.SNOWBALL => "block_snowball_pop",
        EN_DOL.CHAINBUNCH => "block_chainbunch_pop",
        EN_DOL.CRACKER_RED => "game_block_cracker",
        EN_DOL.CRACKER_BLUE => "game_block_wafer",
        _ => null,
    };

    public static string OfCap(BlockCap cap)
    {
        var level = (int)cap % 10;
        return ((int)cap / 10) switch
        {
            0 => "game_block_ice",
            1 => $"game_block_Paperbox_hp0{level}",
            _ => "game_block_chain",
        };
    }

    /// <summary>The bombs of the map burn from the beginning.</summary>
    public void SetUp(Stage stage)
    {
        for (var y = 0; y <= Puzzle.Board.yMax; y++)
        {
            for (var x = 0; x <= Puzzle.Board.xMax; x++)
            {
                if (stage.board.getBlock(x, y) is { } block && Burns(block))
                    burning.Add(block);
            }
        }
    }

    public void BlockChanged(Block block, bool withSound)
    {
        if (withSound)
            Play(OfNew(block.dolKind));
        FollowFuse(block);
    }

    public void CapChanged(Block block, bool withSound) => FollowFuse(block);

    public void CapDamaged(Block block, BlockCap before)
    {
        Play(OfCap(before));
        FollowFuse(block);
    }

    public void BlockDamaged(Block block, int damage)
    {
        switch (block.dolKind)
        {
            case EN_DOL.GHOST:
                Play($"game_ghost_v0{block.vitalStat + 1}_pop");
                break;
            case EN_DOL.JUNK when block.vitalStat > 0:
                Play("game_block_brick");
                break;
            case EN_DOL.TITANIUM or EN_DOL.REGEN when block.vitalStat > 0:
                Play("game_block_steel");
                break;
            case EN_DOL.GIMO when block.vitalStat > 0:
                Play("game_block_gimo_on");
                break;
        }
    }

    public void BlockBurst(Block block, CellPos at, EN_BSTSQ seq, int score)
    {
        if (block.dolKind is EN_DOL.FEVER or EN_DOL.KAVUMASK)
            Play("cl_fevertime_star");
    }

    public void BlockRegenerated(Block block)
    {
        if (block.vitalStat == block.vitalFull)
            SoundManager.instance.PlaySound("game_block_steel_lock", delay: 0.5f);
    }

    public void BlockSettled(Block block)
    {
        if (block is { isBlockMoving: true, dolCap: BlockCap.None, dolKind: EN_DOL.TITANIUM or EN_DOL.REGEN })
            Play("game_block_steel_lock");
    }

    public void BubbleSqueezed(Block bubble) => Play("game_block_bubble");

    public void BlockPassing(Block block, CellPos to, EN_TILE pipe, List<CellInfo> pipes) => Play("game_block_pipe");

    public void BlockGone(Block block)
    {
        if (block.Cell != null)
            SoundManager.instance.PlaySound(OfLast(block.dolKind) ?? "", delay: block.dolKind is EN_DOL.CHURROS or EN_DOL.KEYBOX ? 0.2f : 0);
        if (burning.Remove(block) && burning.Count == 0)
            SoundManager.instance.StopSound(Fuse);
    }

    /// <summary>The fuses stop when the stage is over.</summary>
    public void StateChanged(GameState state)
    {
        if (state < GameState.GS_LVLUP)
            return;
        burning.Clear();
        SoundManager.instance.StopSound(Fuse);
    }

    /// <summary>The fuses sizzle as long as an open bomb lies on the board.</summary>
    void FollowFuse(Block block)
    {
        var burns = Burns(block);
        if (burns && burning.Add(block) && burning.Count == 1)
            SoundManager.instance.PlaySound(Fuse, repeat: true);
        else if (!burns && burning.Remove(block) && burning.Count == 0)
            SoundManager.instance.StopSound(Fuse);
    }

    /// <summary>The player comes to play: the fuses of the map's bombs are heard.</summary>
    public void PlayStartBombSound()
    {
        if (burning.Count > 0)
            SoundManager.instance.PlaySound(Fuse, repeat: true);
    }

    static bool Burns(Block block) => block is { isSparkBlock: true, isCapsulaState: false };

    static void Play(string? name) => SoundManager.instance.PlaySound(name ?? "");
}
