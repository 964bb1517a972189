using System.Globalization;

namespace Zuno.Desktop;

/// <summary>What the command line asks for.</summary>
sealed record Options
{
    public const string Usage = """
        usage: play [--gateway ADDRESS] [--data FOLDER] [--stage "FILE NUMBER MODE ITEMS"] [--script FILE] [--pictures FOLDER] [--hidden] [--sound NAME] [--empty]
                    [--day DATE] [--event NAME] [--rich] [--build TYPE]
          --gateway   plays on another server, which has a folder of its own; without it the program starts its own server
          --data      where the player's files are kept; without it scripts and --stage play in a new folder
          --stage     opens this stage at once, such as "Episode1 5 CheerUp BS_SWAP"
          --script    plays by itself, see tools/scripts/README.md; --pictures says where its pictures go
          --hidden    runs the script or stage without a window and without waiting for real time
          --sound     with --hidden: records what is heard as NAME.wav, and lists it in NAME.tsv
          --empty     begins without a scene; hidden, its tables are there at once
          --day       the local server's date, such as 2027-01-05; its events follow the calendar
          --event     lets an event run now, however far the player is, such as EV_WAVE or EV_WAVE_02; several with commas
          --rich      gives every character, stage 50 and plenty of everything
          --build     DEV_ALPHA, DEV_BETA or RC: writes the game's log here, and shows the lobby's button for test maps
        """;

    public string? Gateway { get; private set; }

    /// <summary>Where the player's files are kept.</summary>
    public string Data { get; private set; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "zuno");

    /// <summary>What plays by itself leaves the player's files alone: unless a folder is named, it gets one that goes afterwards.</summary>
    public bool HasPassingData { get; private set; }

    public string? Stage { get; private set; }

    public string? Script { get; private set; }

    /// <summary>What is played by itself; null when everything is left to the player.</summary>
    public IReadOnlyList<string>? Steps => Stage != null ? [$"stage {Stage}"] : Script != null ? File.ReadAllLines(Script) : null;

    public string Pictures { get; private set; } = "build/pictures";

    public bool Hidden { get; private set; }

    public string? Sound { get; private set; }

    public bool Empty { get; private set; }

    /// <summary>How many days the local server is ahead.</summary>
    public int DaysAhead { get; private set; }

    public string[] Events { get; private set; } = [];

    public bool Rich { get; private set; }

    /// <summary>Players have "REAL".</summary>
    public string Build { get; private set; } = "REAL";

    /// <summary>The first scene.</summary>
    public string? Scene => Empty || Stage != null ? null : "Title";

    /// <summary>Null when the arguments can't be understood.</summary>
    public static Options? Read(string[] arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Length; i++)
        {
            if (arguments[i] is "--hidden" or "--empty" or "--rich")
            {
                options.Hidden |= arguments[i] == "--hidden";
                options.Empty |= arguments[i] == "--empty";
                options.Rich |= arguments[i] == "--rich";
                continue;
            }
            if (i + 1 == arguments.Length)
                return null;
            var value = arguments[i + 1];
            switch (arguments[i++])
            {
                case "--gateway": options.Gateway = value; break;
                case "--data": options.Data = Path.GetFullPath(value); break;
                case "--stage": options.Stage = value; break;
                case "--script": options.Script = value; break;
                case "--pictures": options.Pictures = value; break;
                case "--sound": options.Sound = value; break;
                case "--build": options.Build = value; break;
                case "--event": options.Events = value.Split(','); break;
                case "--day" when DateOnly.TryParse(value, CultureInfo.InvariantCulture, out var day):
                    options.DaysAhead = day.DayNumber - DateOnly.FromDateTime(DateTime.Now).DayNumber;
                    break;
                default: return null;
            }
        }
        if (options is { Hidden: true, Script: null, Stage: null })
            return null;
        if (arguments.Contains("--data"))
            return options;
        if ((options.Script ?? options.Stage) != null)
            (options.Data, options.HasPassingData) = (Directory.CreateTempSubdirectory("zuno").FullName, true);
        else if (options.Gateway != null)
            options.Data = Path.Combine(options.Data, "servers", FolderOf(options.Gateway));
        return options;
    }

    /// <summary>The account on one server means nothing to the others, and its keys are no business of theirs.</summary>
    static string FolderOf(string gateway) =>
        string.Concat(gateway.Split("://")[^1].TrimEnd('/').Select(static letter => char.IsAsciiLetterOrDigit(letter) ? char.ToLowerInvariant(letter) : '_'));
}
