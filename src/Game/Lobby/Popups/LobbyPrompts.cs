using System.Globalization;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>When the lobby offers or asks something by itself. Each of these comes once to a player, a review is asked for once on a device: who takes it must show it.</summary>
static class LobbyPrompts
{
    const string ReviewDone = "ReviewComplete", ReviewPostponed = "ReviewPostponed", LoginPromptPostponed = "LoginPromptPostponed";
    const int DaySeconds = 86_400;

    static readonly int[] reviewStages = [18, 37];

    static Preferences Preferences => World.Current.Services.Preferences;

    static string FirstVisit => GlobalDataManager.UserData.KeyOf("connectTimeKey");

    static int Stage => GlobalDataManager.UserData.userMaxStage;

    /// <summary>The first package is offered when its stage is reached.</summary>
    public static bool TakeFirstPackage() =>
        MasterData.instance.GetShopPackageData()?.GetValueOrDefault("PG_FIRST2")?.conditionvalue_integer == Stage + 1 && TakeOwn("FirstPackage");

    /// <summary>Told once a box of the day was opened.</summary>
    public static bool TakeMysteryBoxHint() => GlobalDataManager.keyBoxGrade != 0 && TakeOwn("mysteryComplete");

    /// <summary>The player has no time now. What only this stage or this day brings comes at the next visit.</summary>
    public static void Postpone()
    {
        if (TakeReview())
            Preferences.SetInt(ReviewPostponed, 1);
        if (TakeLoginPrompt())
            Preferences.SetInt(GlobalDataManager.UserData.KeyOf(LoginPromptPostponed), 1);
    }

    /// <summary>A review is asked for at two stages.</summary>
    public static bool TakeReview()
    {
        if (TakePostponed(ReviewPostponed))
            return true;
        if (Preferences.GetInt(ReviewDone) != 0 || !reviewStages.Contains(Stage) || !Take($"Review{Stage}"))
            return false;
        if (Stage == reviewStages[^1])
            EndReviews();
        return true;
    }

    /// <summary>The player is never asked for a review again.</summary>
    public static void EndReviews() => Preferences.SetInt(ReviewDone, 1);

    /// <summary>Guests are asked to link an account at some stages, and some days after their first visit.</summary>
    public static bool TakeLoginPrompt()
    {
        if (UIManager.instance.loginType != LOGINTYPE.GUEST)
            return false;
        if (TakePostponed(GlobalDataManager.UserData.KeyOf(LoginPromptPostponed)))
            return true;
        var now = World.Current.Time.UnixNow;
        if (!long.TryParse(Preferences.GetString(FirstVisit), CultureInfo.InvariantCulture, out var first) || first < 0)
        {
            first = now;
            Preferences.SetString(FirstVisit, now.ToString(CultureInfo.InvariantCulture));
        }
        var days = (now - first) / DaySeconds;
        return MasterData.instance.guestPopupList?.Exists(row => row.condition switch
        {
            "stage_clear" => row.parameter == Stage,
            "access_date" => row.parameter == days,
            _ => false,
        } && TakeOwn(row.condition + row.parameter)) == true;
    }

    /// <summary>Notices are for players who have come so far, once a run.</summary>
    public static bool NoticesDue => UIManager.instance.b_FirstNoticePopup && Stage >= MasterData.instance.StartValue("banner_pop_open", int.MaxValue) - 1;

    static bool TakeOwn(string prompt) => Take(GlobalDataManager.UserData.KeyOf(prompt));

    static bool TakePostponed(string prompt)
    {
        var isDue = Preferences.Has(prompt);
        Preferences.Delete(prompt);
        return isDue;
    }

    static bool Take(string prompt)
    {
        if (Preferences.GetInt(prompt) == 1)
            return false;
        Preferences.SetInt(prompt, 1);
        return true;
    }
}
