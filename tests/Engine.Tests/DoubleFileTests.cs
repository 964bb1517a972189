using System.Text;

namespace Zuno.Engine.Tests;

/// <summary>What was written twice comes back whole as long as one of both files is whole.</summary>
public sealed class DoubleFileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    string First => Path.Combine(folder, "kept");

    string Copy => First + ".copy";

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void AnySingleWrongBitIsFoundAndMended()
    {
        Write("new");
        var sound = File.ReadAllBytes(First);
        foreach (var file in new[] { First, Copy })
        {
            for (var bit = 0; bit < sound.Length * 8; bit += 13)
            {
                var damaged = sound.ToArray();
                damaged[bit / 8] ^= (byte)(1 << bit % 8);
                File.WriteAllBytes(file, damaged);
                Assert.Equal("new", Read());
                Assert.Equal(sound, File.ReadAllBytes(file));
            }
        }
    }

    [Theory]
    [InlineData("old", "old", "old")]
    [InlineData("old", null, "old")]
    [InlineData("", "old", "old")]
    [InlineData("!", "old", "old")]
    [InlineData(null, null, null)]
    [InlineData("!", "!", null)]
    public void FilesOfEarlierVersionsOpenAndGetASeal(string? first, string? copy, string? read)
    {
        if (first != null)
            File.WriteAllText(First, first);
        if (copy != null)
            File.WriteAllText(Copy, copy);
        Assert.Equal(read, Read());
        if (read == null)
            return;
        File.WriteAllText(First, "bad");
        Assert.Equal(read, Read());
    }

    /// <summary>A folder in the place of a file can't be read by anybody, not even by the administrator.</summary>
    [Theory]
    [InlineData("kept")]
    [InlineData("kept.copy")]
    public void WhatMayNotBeReadIsNeverReplaced(string name)
    {
        Write("new");
        File.Delete(Path.Combine(folder, name));
        Directory.CreateDirectory(Path.Combine(folder, name));
        var file = new DoubleFile(First);
        file.Read(Encoding.UTF8.GetString);
        Assert.True(file.IsBarred);
        Assert.Throws<UnauthorizedAccessException>(() => file.Write("other"u8));
        Assert.Single(Directory.GetFiles(folder));
    }

    [Fact]
    public void ACopyThatCannotBeWrittenIsNoFailure()
    {
        Write("old");
        Directory.CreateDirectory(Copy + ".new");
        Write("new");
        Assert.Equal("new", Read());
        Directory.Delete(Copy + ".new");
        Assert.Equal("new", Read());
        File.Delete(First);
        Assert.Equal("new", Read());
    }

    void Write(string content) => new DoubleFile(First).Write(Encoding.UTF8.GetBytes(content));

    string? Read() => new DoubleFile(First).Read(static content => Encoding.UTF8.GetString(content) is { Length: 3 } text ? text : null);
}
