// Makes the game's music, effects and voices: text in, Ogg Vorbis out.
//
//   SoundBuilder build <sound folder> <soundfont> [names]   renders everything, or the named sounds ("game_*" works)
//   SoundBuilder check <sound folder> <soundfont>           examines the scores and the finished files
//   SoundBuilder listen <sound folder> <recording>          measures a recorded play
//
// The sound folder holds source/scores/ (music, see Score.cs), source/effects/ (see Recipes.cs), sounds.tsv and the results.
// The soundfont is Fluid R3 GM (MIT licence; Debian package fluid-soundfont-gm, file FluidR3_GM.sf2).
// The same text always gives the same sound. A new file in scores/ or a new name in effects/ is all a new sound needs.

using SoundBuilder;

if (args.Length < 3 || args[0] is not ("build" or "check" or "listen"))
{
    Console.Error.WriteLine("Usage: SoundBuilder build|check <sound folder> <soundfont> [names], or listen <sound folder> <recording>");
    return 2;
}

if (args[0] == "listen")
{
    new Listening(args[1]).Run(args[2]);
    return 0;
}

var folder = new SoundFolder(args[1], args[2]);
if (args[0] == "check") return new Check(folder).Run() ? 0 : 1;

string[] wanted = args[3..];
Parallel.ForEach(folder.Names.Where(IsWanted), name =>
{
    folder.Build(name);
    Console.WriteLine(name);
});
return 0;

bool IsWanted(string name) =>
    wanted.Length == 0 || wanted.Any(pattern => pattern.EndsWith('*') ? name.StartsWith(pattern[..^1]) : name == pattern);
