namespace Zuno.Puzzle;

/// <summary>Makes stages that no designer would: any tile, block, cap, option, supply and mode together.</summary>
static class RandomStages
{
    const int PlainTiles = 70;

    public static Stage Make(int seed, IStageView? view = null)
    {
        var random = new Random(seed);
        var level = new Level
        {
            width = (byte)random.Next(3, 9),
            height = (byte)random.Next(3, 13),
            mission = (byte)random.Next(1, (int)MissionType.MissionTypeMax),
            missionParam = (ushort)random.Next(1, 120),
            turnCount = (byte)random.Next(0, 40),
            mapOptions = (byte)random.Next(8),
            shapeset = Some(random, 1, 8, (int)LevelShapeType.LevelShapeTypeMax),
            hurdleLineCount = (ushort)random.Next(4),
            hurdleShapeSet = Some(random, 0, 4, (int)LevelShapeType.LevelShapeTypeMax),
            initialShapes = random.Next(2) == 0 ? null : Some(random, 0, 4, (int)LevelShapeType.LevelShapeTypeMax),
            optionset = random.Next(2) == 0 ? null : Some(random, 1, 5, 6),
            extensiontype = (byte)random.Next(13),
            extensionHeight = (byte)random.Next(7),
        };
        var special = random.Next(7) * 10;
        level.tiles = new byte[level.width * level.height * Level.offTile];
        for (var i = 0; i < level.tiles.Length; i += Level.offTile)
            level.tiles[i] = (byte)(random.Next(100) < PlainTiles + (60 - special) / 2 ? 1 : random.Next((int)TileType.TileTypeMax));
        level.blocks = Blocks(random, level.width * level.height, special);
        // A supply row without a gap would burst for ever.
        level.extensions = Blocks(random, level.width * level.extensionHeight, special);
        for (var row = 0; row < level.extensionHeight; row++)
            level.extensions.AsSpan((row * level.width + random.Next(level.width)) * Level.offBlock, Level.offBlock).Clear();
        return new Stage(Start(random, level, seed), view);
    }

    static StageStart Start(Random random, Level level, int seed) => new()
    {
        Level = level,
        Seed = (ulong)seed,
        StageType = (STAGETYPE)random.Next(4),
        EventType = (INGAME_EVENT_TYPE)random.Next(9),
        Episode = random.Next(10),
        ClearedBefore = random.Next(2) == 0,
        StartTable = new Dictionary<string, int>
        {
            ["noroom_givesgblock"] = random.Next(2), ["combo_point_max"] = 2000, ["coinblock_value"] = 5, ["fever_block_point"] = 20,
            ["lastbonus_point"] = 200, ["blockallclear"] = 1000,
        },
        TeamBattle = new Dictionary<string, int>
        {
            ["TB_PLAYTIME_SEC"] = 60, ["TB_FEVERTIME_SEC"] = 7, ["TB_FEVER_MAX"] = 30, ["TB_TIMEBLOCK_SEC"] = 5,
            ["TB_FEVER_LC_PT_01"] = 4, ["TB_FEVER_LC_PT_02"] = 12, ["TB_BS_ADDTIME_SEC"] = 10, ["TB_BS_FEVERCHARGE_VALUE"] = 50,
        },
        CheerUp = new Dictionary<string, int>
        {
            ["CU_BLOCK_POINT_MULTIPLE"] = 3, ["CU_FEVER_TIME"] = 7, ["CU_FEVER_GAUGE_MAX"] = 30, ["CU_COMBO_PT_MAX"] = 900,
            ["CU_BS_FEVERCHARGE_VALUE"] = 100,
        },
        Boosters = Enum.GetValues<ITEMCODE>().Where(code => code.ToString().StartsWith("BS") && random.Next(6) == 0).ToHashSet(),
        Skill = new CharacterSkill(SkillRules.Types.Select(type => $"{type}").Append("boxmaker").ElementAt(random.Next(SkillRules.Types.Count() + 1)),
            random.Next(2, 100) * 10000, random.Next(1, 6) * 10000, ProbValue: 2, ProbStep: 1, FailCount: 0, Share: 3),
        Drops = new BoxDrops
        {
            KeyBoxes = random.Next(2) == 0,
            Churros = new Dictionary<string, float>
            {
                ["FC_CHURROS_BLOCK_MAX"] = 2, ["FC_CHURROS_BLOCK_RATIO"] = 0.5f, ["FC_NEW_STAGE_MAXCOUNT"] = 5,
            },
        },
        WaveDecoPoint = 20,
        WaveDecoTotalPoint = random.Next(150),
    };

    static byte[] Blocks(Random random, int count, int special)
    {
        var blocks = new byte[count * Level.offBlock];
        for (var i = 0; i < blocks.Length; i += Level.offBlock)
        {
            if (random.Next(2) == 0)
                continue;
            var isSpecial = random.Next(100) < special;
            blocks[i] = (byte)(isSpecial ? random.Next((int)BlockType.BlockTypeMax) : random.Next(2, 10));
            blocks[i + 1] = (byte)(random.Next(6) == 0 ? random.Next(128) : 0);
            blocks[i + 2] = (byte)(isSpecial && random.Next(3) == 0 ? random.Next(4) * 10 + random.Next(1, 6) : 0);
            blocks[i + 3] = (byte)random.Next(1, 6);
        }
        return blocks;
    }

    static byte[] Some(Random random, int least, int most, int below)
    {
        var some = new byte[random.Next(least, most + 1)];
        for (var i = 0; i < some.Length; i++)
            some[i] = (byte)random.Next(below);
        return some;
    }
}
