using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Offers to raise the highest level of a character for coins.</summary>
public static class LimitBreakOffer
{
    /// <param name="broken">Gets the character after the break.</param>
    public static void Show(CharacterData character, Action<CharacterData> broken) => Message.Show(offer =>
    {
        offer.Init(SYSTEMPOPUP_TYPE.CHARACTERBREAK, okCallback: _ => Buy(character, broken));
        offer.SetCharacterBreak(character);
    });

    static void Buy(CharacterData character, Action<CharacterData> broken)
    {
        var cost = MasterData.instance.GetCharGradeData(character.tierNo)?.GetBreakCost(character.breakCount + 1) ?? 0;
        if (!Purse.Has("COIN", cost))
            return;
        Asking.AskInScene<ToC_limitbreakwithcoin>(new ToS_limitbreakwithcoin { charCode = character.charCode }, reply =>
        {
            if (reply.myBuddy is { } grown)
                broken(grown);
        });
    }
}
