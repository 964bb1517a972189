namespace Zuno.Puzzle;

public class StageFileTests
{
    const string Episode = """
        m = metal 4 ice-2       // for both stages
        stage First
        goal metal
        turns 20
        stars 70000
        pieces I2 V3 SZ4
        first V3
        map
        ..mm..
        >QQ*W#

        rows falling makers
        QQ..KK
        *.DD.*

        stage Second
        goal lamps 6
        lamps one steel-both
        turns 0
        pieces O4
        later 5 S5 Z5
        nobombs
        p = note 2 keep anywhere chute-left-chain-3
        map
        ..p.
        """;

    [Fact]
    public void ATextBecomesAFileAndIsReadBack()
    {
        var file = ThemeFile.loadFromByteArray(StageText.Read(Episode).WriteToByteArray());

        Assert.Null(file.GetLevel(0));
        Assert.Null(file.GetLevel(3));
        var first = file.GetLevel(1)!;
        Assert.Equal((6, 2, 2, 20, 70000u), (first.width, first.height, first.missionParam, first.turnCount, first.star3point));
        Assert.Equal((byte)BlockType.IronBlock, first.blockType(2, 0));
        Assert.Equal((4, (byte)BlockCap.IceCap2), (first.blockGrade(2, 0), first.blockCapsule(2, 0)));
        Assert.Equal((byte)TileType.ConveyRightTile, first.tileValue(0, 1));
        Assert.Equal((byte)TileType.EmptyTile, first.tileValue(5, 1));
        Assert.Equal(EN_SUPPLY.ITEM_FALL, EnumConverter.dataToSupplyType(first.extensiontype));
        Assert.Equal((byte)BlockType.Normal4, first.extensionType(2, 1));
        Assert.Null(first.optionset);

        var second = file.GetLevel(2)!;
        Assert.Equal((2, 0, 5), (second.lvlNo, second.turnCount, second.hurdleLineCount));
        Assert.Equal([(byte)OptionType.A1, (byte)OptionType.B2], second.optionset!);
        Assert.Equal([(byte)LevelShapeType.S5, (byte)LevelShapeType.Z5], second.hurdleShapeSet!);
        Assert.True(second.disableBomb());
        Assert.Equal((byte)TileType.PipeFallChain3Left, second.tileValue(2, 0));
        Assert.Equal((byte)(BlockOpt.KeepCount | BlockOpt.RandomPosition), second.blockOption(2, 0));
        Assert.Null(second.extensions);
    }

    [Fact]
    public void StagesAreReadOneByOne()
    {
        var path = Path.GetTempFileName();
        File.WriteAllBytes(path + ".ep", StageText.Read(Episode).WriteToByteArray());
        Assert.Equal([20, 0], EpisodeReader.FetchLevels(path).Select(stage => (int)stage.turnCount));
        File.Delete(path + ".ep");
        File.Delete(path);
    }

    [Theory]
    [InlineData("map\n..\n...", 7, "this row is longer")]
    [InlineData("map\n.ö", 6, "what is 'ö'?")]
    [InlineData("goal cheese 5", 5, "there is no goal 'cheese'")]
    [InlineData("pieces T4", 5, "there is no piece 'T4'")]
    [InlineData("goal metal\nmap\n..", 8, "nothing on the map counts")]
    [InlineData("m = moving-germ\ngoal germs\nmap\nm.", 9, "nothing on the map counts")]
    [InlineData("turns 256", 5, "a number from 0 to 255")]
    [InlineData("a = qz metl", 5, "what is 'metl'?")]
    public void AMistakeIsNamedWithItsPlace(string lines, int line, string message)
    {
        var text = $"stage Wrong\ngoal blocks 5\nturns 9\npieces I2\n{lines}\n";
        var mistake = Assert.Throws<StageFileException>(() => StageText.Read(text));
        Assert.Contains(message, mistake.Message);
        Assert.Equal(line, mistake.Line);
    }

    [Fact]
    public void WhatCouldNotBeReadBackIsNotWritten()
    {
        AssertRefused(level => level.optionset = [254]);
        AssertRefused(level => level.hurdleShapeSet = [1]);
        AssertRefused(level => level.extensionHeight = 2);
        AssertRefused(level => level.width = 9);

        static void AssertRefused(Action<Level> spoil)
        {
            var file = StageText.Read("stage A\ngoal blocks 5\npieces I2\nmap\n....");
            spoil(file.levels[0]);
            Assert.Throws<StageFileException>(file.WriteToByteArray);
        }
    }

    [Fact]
    public void ADamagedFileIsRefusedAtAnyPlace()
    {
        var data = StageText.Read(Episode).WriteToByteArray();
        Assert.Empty(ThemeFile.loadFromByteArray(data.AsSpan(0, 147)).levels);
        for (var length = 148; length < data.Length; length++)
        {
            // A cut between two stages leaves a whole file.
            if (length != 147 + SizeOfFirst())
                Assert.Throws<StageFileException>(() => ThemeFile.loadFromByteArray(data.AsSpan(0, length)));
        }
        data[0] = (byte)'X';
        Assert.Throws<StageFileException>(() => ThemeFile.loadFromByteArray(data));
        Assert.Throws<StageFileException>(() => ThemeFile.loadFromFile("no such file"));

        static int SizeOfFirst()
        {
            var file = StageText.Read(Episode);
            file.levels.RemoveAt(1);
            return file.WriteToByteArray().Length - 147;
        }
    }
}
