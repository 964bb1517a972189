using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A ticket of the mailbox that clears the newest stage, for players who have come far enough.</summary>
static class ClearTicket
{
    const int FirstStage = 18;

    static UserData User => GlobalDataManager.UserData;

    /// <summary>Whether the newest stage is one that may be skipped.</summary>
    public static bool IsAllowed => User.userMaxStage + 1 >= MasterData.instance.StartValue("ticket_sc_condition_stage", FirstStage);

    /// <summary>Whether there is one for the entered stage.</summary>
    public static bool IsOffered => PlayState.Now.clearTicketInGiftbox > 0 && IsAllowed;

    /// <summary>Uses one up when the player agrees. The lobby loads everything anew then.</summary>
    public static void Use() => Message.Ask(static () => Asking.AskInScene<ToC_stageclear>(new ToS_stageclear(), static _ =>
    {
        GlobalDataManager.ClearUserData();
        SceneManager.instance.ChangeScene("Episode");
    }), "CONFIRM_TICKET_SC", User.userMaxStage + 1);
}
