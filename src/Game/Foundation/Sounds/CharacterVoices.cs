using Zuno.Engine;

namespace Zuno.Game;

/// <summary>How the voices of characters are named. A character without its own borrows those of its kind.</summary>
static class CharacterVoices
{
    public const string Bundle = "sound/charsound";

    public static readonly string[] Animations = ["CLEAR", "FAIL", "JOY", "TODAY", "WINNER", "LOSE"];

    public static string NameOf(string charCode, string animName) => $"{charCode.Replace("(Clone)", "")}_{animName.ToLowerInvariant()}";

    public static SoundClip? FindBuiltin(string name) => ResourceManager.instance.LoadBuiltin<SoundClip>("Sound/CharSound/" + name);
}

public static partial class GOHelper
{
    /// <summary>The voice that all characters of this kind share; null for an animation without one.</summary>
    public static string? getDefaultCharSound(string charCode, string animName)
    {
        var kind = MasterData.instance.GetCharType(charCode.Replace("(Clone)", ""));
        return animName switch
        {
            "CLEAR" or "FAIL" or "JOY" or "TODAY" => $"vc_ct_{kind}_{animName.ToLowerInvariant()}",
            "WINNER" or "LOSE" => $"DB_{kind}_01_001_{animName}",
            _ => null,
        };
    }
}
