using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A click that a quest of the stamp event may count. The server hears of it first then.</summary>
/// <param name="code">The quest's code, such as "TAP_BTN_GACHA".</param>
public sealed class TapQuest(string code)
{
    /// <param name="quest">How often it was counted.</param>
    /// <param name="then">What the click does. It waits for the server when the quest counts it, and doesn't come when that fails.</param>
    public void Click(EventClickData quest, Action then)
    {
        if (StampsEvent.Record.Now is not { SecondsLeft: > 0 } || quest.curValue >= Math.Max(1, quest.maxValue))
        {
            then();
            return;
        }
        Asking.AskInScene<ToC_eventclick>(new ToS_eventclick { questCode = code }, reply =>
        {
            (quest.csKey, quest.questCode, quest.curValue, quest.maxValue) = (reply.csKey, reply.questCode, reply.curValue, reply.maxValue);
            then();
        });
    }
}
