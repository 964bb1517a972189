using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The moments at which lessons show, as the table names them.</summary>
public enum Type2AppearType
{
    ENTERANCE_OPEN, BEFORE_START, AFTER_START, SUCCESS_OPEN, FAIL_OPEN, USE_IT_CTPWR, USE_IT_MINIHAM, USE_IT_SGLBLOCK, USE_IT_CHANGE,
    /// <summary>No screen has lessons for this and the next ones yet.</summary>
    BUDDY_OPEN, GACHA_OPEN, BTBOX_OPEN, KEYUI_OPEN,
}

/// <summary>The steps of the first stage, which GIMO leads through.</summary>
public enum Type1Step
{
    /// <summary>The player knows the game.</summary>
    noNeed = -1,
    ingameBlockFocusFirst = 1, ingameDrawFirst, ingameExplainBurstFirst,
    ingameBlockFocusSecond, ingameDrawSecond, ingameExplainBurstSecond,
    ingameBlockFocusThird, ingameDrawThird, ingameExplainBurstThird,
    ingameIntro,
}

/// <summary>What friends teach in single stages. The server names the lessons of a stage, and each shows when its moment comes.</summary>
public static class TutorialManager
{
    /// <summary>How far a new player has come.</summary>
    public static ref Type1Step type1Step => ref World.Current.State<Progress>().Step;

    /// <summary>GIMO leads through the stage: nothing else may happen in it.</summary>
    public static bool IsPrologue => type1Step != Type1Step.noNeed;

    /// <summary>The lessons of the stage that is entered, by their numbers.</summary>
    public static ref List<int> type2Tutorials => ref PlayState.Now.type2Tutorials;

    /// <summary>The amount of the stage's goal, which some lessons name.</summary>
    public static ref int missionCount => ref PlayState.Now.missionCount;

    /// <summary>Lessons that were heard to their end, and of which the server doesn't know yet.</summary>
    public static List<int> showCompleteTutorials => World.Current.State<Progress>().Heard;

    /// <summary>Those of the stage that is played; the server hears of them with the end of the play. What the others lend stays free until their own stage is played.</summary>
    public static List<int> HeardInStage => [.. showCompleteTutorials.Intersect(type2Tutorials)];

    public static void Reported(List<int>? lessons) => showCompleteTutorials.RemoveAll(lesson => lessons?.Contains(lesson) == true);

    /// <summary>Another player has heard none of them.</summary>
    internal static void Forget() => World.Current.DropState<Progress>();

    /// <summary>Begins the lessons of a moment.</summary>
    /// <param name="highlight">Lifts a part of the screen by its name (true), and puts it back.</param>
    /// <returns>Null when there is nothing to tell.</returns>
    public static TutorType2? showTutorialPopup(Type2AppearType appearType, Action<string, bool> highlight)
    {
        // Whoever closes a start popup and opens it again isn't told twice. What has no text in this language is passed over.
        var lessons = getTutorialData(appearType).FindAll(static lesson => !showCompleteTutorials.Contains(lesson.tutornumber) && TutorType2.Read(lesson).Count > 0);
        if (lessons.Count == 0)
            return null;
        var popup = PopupManager.instance.Open<TutorType2>();
        popup.Teach(lessons, highlight);
        return popup;
    }

    /// <summary>Whether a lesson of this moment points at something. Boosters and items that lessons point at are free.</summary>
    public static bool existHighlightObject(Type2AppearType appearType, string name) =>
        getTutorialData(appearType).Exists(lesson => lesson.hilightobject == name);

    static List<TutorialData> getTutorialData(Type2AppearType appearType)
    {
        var moment = appearType.ToString();
        return [.. type2Tutorials.Select(MasterData.instance.getTutorialData).OfType<TutorialData>().Where(lesson => lesson.appeartype == moment)];
    }

    sealed class Progress
    {
        public Type1Step Step = Type1Step.noNeed;
        public readonly List<int> Heard = [];
    }
}
