/*
 * Turns a stage text into Level objects and reports the first mistake with its line. ReadAll walks
 * through the lines: a line like "B = metal" gives a letter a meaning, another goes to ReadLine as
 * a command for the open stage. The commands map and rows read their drawing themselves and move
 * the shared line index on. A stage is checked and added by CloseStage only when the next "stage"
 * line or the end of the text is reached.
 */
namespace Zuno.Puzzle;

/// <summary>Reads stages that are drawn and described in a text; content/episodes/README.md tells how.</summary>
public sealed class StageText
{
    readonly string[] lines;
    /// <summary>
    /// A copy, so that definitions in one text don't change the shared vocabulary. It takes the
    /// definitions that stand before the first stage.
    /// </summary>
    readonly Dictionary<char, string> fileLetters = new(StageVocabulary.Letters);
    readonly List<Level> levels = [];
    /// <summary>
    /// The letters now in force: fileLetters itself before the first stage, then a copy for each
    /// stage.
    /// </summary>
    Dictionary<char, string> letters;
    Level? level;
    /// <summary>
    /// Index of the current line, from 0. ReadAll and Drawn both advance it, and Mistake reports
    /// it.
    /// </summary>
    int number;

    StageText(string text)
    {
        lines = text.ReplaceLineEndings("\n").Split('\n');
        letters = fileLetters;
    }

    /// <summary>Throws a <see cref="StageFileException"/> at the first mistake.</summary>
    public static ThemeFile Read(string text)
    {
        var file = new ThemeFile();
        file.levels.AddRange(new StageText(text).ReadAll());
        return file;
    }

    List<Level> ReadAll()
    {
        // After a drawing the index stands on the empty line that ended it, so the increment goes
        // on behind that line.
        for (number = 0; number < lines.Length; number++)
        {
            var line = Line();
            // The '=' must be the first thing after the letter, with or without blanks. "B = metal
            // ice-2" stores "metal ice-2" for 'B'; "B =" is too short and is read as a command,
            // which fails.
            if (line.Length > 3 && line[1..].TrimStart().StartsWith('='))
                letters[line[0]] = CheckWords(line[(line.IndexOf('=') + 1)..].Trim());
            else if (line.Length > 0)
                ReadLine(line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries));
        }
        CloseStage();
        return levels.Count > 0 ? levels : throw Mistake("there is no stage");
    }

    void ReadLine(string[] words)
    {
        if (words[0] == "stage")
        {
            // Has to come before the new Level, or the stage before it would be lost.
            CloseStage();
            level = new Level();
            letters = new Dictionary<char, string>(fileLetters);
            return;
        }
        var stage = level ?? throw Mistake($"'{words[0]}' before the first stage");
        var values = words[1..];
        switch (words[0])
        {
            case "goal":
                // Without a number missionParam stays 0, which CloseStage accepts only if
                // CountMission then finds one.
                stage.mission = (byte)Find(StageVocabulary.Goals, values.ElementAtOrDefault(0), "goal");
                stage.missionParam = values.Length > 1 ? (ushort)Number(values[1], ushort.MaxValue) : (ushort)0;
                break;
            case "turns":
                stage.turnCount = (byte)Number(values.ElementAtOrDefault(0), byte.MaxValue);
                break;
            case "stars":
                stage.star3point = (uint)Number(values.ElementAtOrDefault(0), int.MaxValue);
                break;
            case "pieces":
                stage.shapeset = Pieces(values);
                break;
            case "first":
                stage.initialShapes = Pieces(values);
                break;
            case "later":
                stage.hurdleLineCount = (ushort)Number(values.ElementAtOrDefault(0), ushort.MaxValue);
                // The slice needs at least one value; Number has already thrown if there is none.
                stage.hurdleShapeSet = Pieces(values[1..]);
                break;
            case "lamps":
                stage.optionset = Array.ConvertAll(values, word => (byte)Find(StageVocabulary.Lamps, word, "lamp"));
                break;
            case "ufos":
                // Lamps and ufos share optionset, so the later of the two lines replaces the
                // earlier one.
                stage.optionset = new byte[Number(values.ElementAtOrDefault(0), 24)];
                Array.Fill(stage.optionset, (byte)OptionType.ZJ);
                break;
            case "nobombs":
                stage.mapOptions |= (byte)MapOpt.DisableBomb;
                break;
            case "map":
                ReadMap(stage);
                break;
            case "rows":
                ReadRows(stage, values);
                break;
            default:
                throw Mistake($"what is '{words[0]}'?");
        }
    }

    void ReadMap(Level stage)
    {
        var rows = Drawn();
        stage.width = (byte)rows[0].Length;
        stage.height = (byte)rows.Count;
        stage.tiles = new byte[stage.width * stage.height * Level.offTile];
        stage.blocks = new byte[stage.width * stage.height * Level.offBlock];
        for (var i = 0; i < stage.width * stage.height; i++)
        {
            // Cells run row by row: with a width of 8, i = 10 is row 1, column 2. The block entry
            // is written in place, the tile comes back as the result.
            var tile = Cell(rows[i / stage.width][i % stage.width], stage.blocks.AsSpan(i * Level.offBlock, Level.offBlock));
            stage.tiles[i * Level.offTile] = (byte)tile;
        }
    }

    void ReadRows(Level stage, string[] words)
    {
        var place = Array.IndexOf(StageVocabulary.SupplyPlaces, words.ElementAtOrDefault(0));
        // A missing reason counts as the first one, "lines"; an unknown one gives -1 and is
        // refused.
        var reason = words.Length < 2 ? 0 : Array.IndexOf(StageVocabulary.SupplyReasons, words[1]);
        if (place < 0 || reason < 0)
            throw Mistake("rows come from the top, falling, from the bottom or anywhere; for lines, makers or the clock");
        var rows = Drawn();
        // The map must come first: until then width is 0, which no drawn row matches.
        if (rows[0].Length != stage.width)
            throw Mistake($"the map is {stage.width} cells wide, the rows are {rows[0].Length}");
        // Place and reason share one byte: "bottom clock" is 2 * 4 + 2 = 10.
        stage.extensiontype = (byte)(reason * StageVocabulary.SupplyPlaces.Length + place);
        stage.extensionHeight = (byte)rows.Count;
        stage.extensions = new byte[stage.width * rows.Count * Level.offBlock];
        for (var i = 0; i < stage.width * rows.Count; i++)
            Cell(rows[i / stage.width][i % stage.width], stage.extensions.AsSpan(i * Level.offBlock, Level.offBlock));
    }

    /// <summary>The lines of a drawing: they end at an empty one and are equally long.</summary>
    List<string> Drawn()
    {
        var rows = new List<string>();
        // Starts on the line after the command. A line with nothing but a comment is empty here
        // too and ends the drawing.
        while (++number < lines.Length && Line() is { Length: > 0 } row)
        {
            rows.Add(row);
            if (row.Length != rows[0].Length)
                throw Mistake("this row is longer or shorter than the first one");
            foreach (var letter in row)
            {
                // Cell looks letters up without a test and relies on this one.
                if (!letters.ContainsKey(letter))
                    throw Mistake($"what is '{letter}'? Say it in a line like '{letter} = metal ice-2'");
            }
        }
        return rows.Count > 0 ? rows : throw Mistake("nothing is drawn here");
    }

    /// <summary>Writes the block entry that a letter stands for and returns its tile.</summary>
    TileType Cell(char letter, Span<byte> block)
    {
        var tile = TileType.NormalTile;
        foreach (var word in letters[letter].Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // The first table that knows the word decides. Options add up, while a later kind,
            // tile, cap or number replaces an earlier one. The bytes are kind, options, cap and
            // number: "metal keep ice-2 5" fills all four.
            if (StageVocabulary.Blocks.TryGetValue(word, out var kind))
                block[0] = (byte)kind;
            else if (StageVocabulary.Tiles.TryGetValue(word, out var code))
                tile = code;
            else if (StageVocabulary.Options.TryGetValue(word, out var option))
                block[1] |= (byte)option;
            else if (TryCap(word, out var cap))
                block[2] = (byte)cap;
            else
                block[3] = byte.Parse(word);
        }
        return tile;
    }

    string CheckWords(string words)
    {
        foreach (var word in words.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // Must accept just what Cell can handle, whose byte.Parse relies on it. Checking here
            // reports the line of the definition and not that of the drawing.
            if (!StageVocabulary.Blocks.ContainsKey(word) && !StageVocabulary.Tiles.ContainsKey(word)
                && !StageVocabulary.Options.ContainsKey(word) && !TryCap(word, out _) && !byte.TryParse(word, out _))
                throw Mistake($"what is '{word}'?");
        }
        return words;
    }

    /// <summary>
    /// Splits "ice-2" into "ice" and 2 and returns IceCap1 + 1, so the levels of a cap must be
    /// consecutive in BlockCap.
    /// </summary>
    static bool TryCap(string word, out BlockCap cap)
    {
        cap = BlockCap.None;
        if (word.Length < 3 || word[^2] != '-' || word[^1] is < '1' or > '5' || !StageVocabulary.Caps.TryGetValue(word[..^2], out var first))
            return false;
        cap = first + (word[^1] - '1');
        return true;
    }

    /// <summary>
    /// Enum.TryParse takes numbers as well as names, so a name that starts with a digit is refused,
    /// and so is the end marker LevelShapeTypeMax.
    /// </summary>
    byte[] Pieces(string[] names) => Array.ConvertAll(names, name =>
        Enum.TryParse<LevelShapeType>(name, out var piece) && piece < LevelShapeType.LevelShapeTypeMax && !char.IsDigit(name[0])
            ? (byte)piece : throw Mistake($"there is no piece '{name}'"));

    void CloseStage()
    {
        if (level == null)
            return;
        // The line index is already at the next stage or the end, so the message names the stage:
        // with two in the list, it is stage 3.
        if (level.width == 0 || level.mission == 0 || level.shapeset.Length == 0)
            throw Mistake($"stage {levels.Count + 1} needs a goal, pieces and a map");
        // Must run before the test for 0, since a goal may have come without a number.
        LevelFormat.CountMission(level);
        if (level.missionParam == 0)
            throw Mistake($"the goal of stage {levels.Count + 1} needs a number: nothing on the map counts for it");
        levels.Add(level);
    }

    /// <summary>
    /// The upper limit keeps the callers' casts from cutting a value: for turns, 256 is refused and
    /// doesn't become 0.
    /// </summary>
    int Number(string? word, int most) => int.TryParse(word, out var value) && value >= 0 && value <= most
        ? value : throw Mistake($"a number from 0 to {most} is missing");

    /// <summary>
    /// A missing word becomes "", because a dictionary throws on a null key.
    /// </summary>
    T Find<T>(Dictionary<string, T> words, string? word, string what) => words.TryGetValue(word ?? "", out var value)
        ? value : throw Mistake($"there is no {what} '{word}'; there are {string.Join(", ", words.Keys)}");

    string Line()
    {
        var comment = lines[number].IndexOf("//", StringComparison.Ordinal);
        return (comment < 0 ? lines[number] : lines[number][..comment]).Trim();
    }

    /// <summary>
    /// Counts from 1. After the last line the index equals the number of lines, so of 10 lines the
    /// tenth is reported, not an eleventh.
    /// </summary>
    StageFileException Mistake(string what) => new(what, Math.Min(number + 1, lines.Length));
}
