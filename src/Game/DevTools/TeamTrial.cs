using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Opens the team popup over a team with one free place, for pictures.</summary>
static class TeamTrial
{
    /// <param name="joining">The code of the character that is to join.</param>
    public static void Open(string joining)
    {
        var playing = Grown("C_QZ02_004", 120);
        GlobalDataManager.UserData.userCharCode = playing.charCode;
        PopupManager.instance.Open<PopupCharacterSelect>().Init(Grown(joining, 0), [playing, Grown("C_QJ03_006", 4000), null]);
    }

    static CharacterData Grown(string code, int experience)
    {
        var tier = MasterData.instance.GetCharInfoData(code)?.tier ?? throw new ArgumentException($"there is no {code}");
        return new() { charCode = code, tierNo = tier, exp = experience, level = GOHelper.GetShownLevel(experience, tier) };
    }
}
