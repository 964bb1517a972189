using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Where a character can be met that the player doesn't have yet.</summary>
static class CharacterSource
{
    /// <summary>What the table says of those that the gacha has.</summary>
    const int InGacha = 1;

    public static bool IsGacha(CharInfoData? row) => row is not { gacha: not InGacha };

    /// <summary>Tells where a character is that the gacha doesn't have.</summary>
    public static void Tell(CharInfoData row) => Message.Ask(static () => { }, row.gacha switch
    {
        0 => "CHAR_BTN_NOGACHA_TAP",
        2 => "CHAR_BTN_NOGACHA_ATTEND",
        4 => "CHAR_BTN_NOGACHA_STAGE",
        5 => "CHAR_BTN_NOGACHA_SHOP",
        _ => "CHAR_BTN_NOGACHA_EVENT",
    }, row.getstage);
}
