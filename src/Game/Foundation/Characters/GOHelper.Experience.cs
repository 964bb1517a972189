using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

public static partial class GOHelper
{
    const string FillSound = "game_EXP";

    static readonly string[] fanfare = ["buddy_lvup", "fanfare_levelup"];

    /// <summary>The level of a character as screens show it: the last one of the table for everything beyond.</summary>
    public static int GetShownLevel(int experience, int tier) =>
        MasterData.instance.getLevel(experience, tier) is >= 0 and var level ? level : MasterData.instance.charExpData[^1].lvl;

    /// <summary>The fanfare of a new level.</summary>
    /// <param name="hostDelay">Seconds in which the host still says something else.</param>
    public static void PlayLevelUp(float hostDelay = 0)
    {
        SoundManager.instance.PlaySound("vc_ui_level_up", delay: hostDelay, allowOverlap: false);
        Array.ForEach(fanfare, static clip => SoundManager.instance.PlaySound(clip));
    }

    /// <summary>Fills the bar of a character through all levels that it rises.</summary>
    /// <param name="duration">Seconds of a whole bar.</param>
    /// <param name="maxLvVisible">Shows "3 / 10".</param>
    /// <param name="lvUpSound">Celebrates the first of them.</param>
    /// <param name="lvUpCallBack">Gets each level that it reaches, <paramref name="finishCallBack"/> the last one.</param>
    /// <param name="guard">Keeps the player from touching anything meanwhile.</param>
    public static IEnumerator<Wait> CorCharExpUpProgress(float duration, ProgressBar progressBar, ZNLabel lv, ZNLabel exp, bool maxLvVisible, int tier, int breakCnt,
        int prevExp, int nextExp, bool lvUpSound, Action<int>? lvUpCallBack, Action<int>? finishCallBack = null, bool guard = true)
    {
        var shown = new ExperienceBar(progressBar, lv, exp, maxLvVisible, tier, breakCnt);
        var level = GetShownLevel(prevExp, tier);
        var goal = Math.Min(GetShownLevel(nextExp, tier), shown.IsWhollyBroken ? shown.Cap : shown.Cap + 1);
        using var running = new Running(guard);
        while (level < goal)
        {
            var isFull = shown.Fill(1, duration);
            shown.ShowRatio();
            if (isFull)
            {
                level++;
                if (level > shown.Cap)
                {
                    shown.ShowLevel(level - 1);
                }
                else
                {
                    if (level == shown.Cap && shown.IsWhollyBroken)
                    {
                        shown.ShowMax();
                    }
                    else
                    {
                        shown.ShowLevel(level);
                        shown.Value = 0;
                        shown.ShowRatio();
                        PlayFanfare();
                    }
                    lvUpCallBack?.Invoke(level);
                }
            }
            yield return Wait.NextFrame;
        }
        var target = goal > shown.Cap || level >= shown.Cap && shown.IsWhollyBroken ? 1 : shown.ShareOf(nextExp);
        while (shown.Value != target)
        {
            shown.Fill(target, duration);
            if (shown.Value == 1)
                shown.ShowMax();
            else
                shown.ShowPercent();
            yield return Wait.NextFrame;
        }
        running.Dispose();
        finishCallBack?.Invoke(level);

        void PlayFanfare()
        {
            if (lvUpSound)
                PlayLevelUp();
            lvUpSound = false;
        }
    }

    /// <summary>Empties the bar of a character through all levels that it falls.</summary>
    public static IEnumerator<Wait> CorCharExpDownProgress(float duration, ProgressBar progressBar, ZNLabel lv, ZNLabel exp, bool maxLvVisible, int tier, int breakCnt,
        int prevExp, int nextExp, Action? lvDownCallBack, Action? finishCallBack = null, bool guard = true)
    {
        var shown = new ExperienceBar(progressBar, lv, exp, maxLvVisible, tier, breakCnt);
        var level = GetShownLevel(prevExp, tier);
        var goal = GetShownLevel(nextExp, tier);
        using var running = new Running(guard);
        if (level > shown.Cap || level == shown.Cap && shown.IsWhollyBroken)
        {
            shown.Value = 1;
            // What lies past the cap is never shown as a level.
            if (level != goal)
                level = Math.Max(goal, Math.Min(level - 1, shown.Cap));
        }
        while (level > goal)
        {
            var isEmpty = shown.Drain(0, duration);
            shown.ShowPercent();
            if (isEmpty)
            {
                level--;
                shown.ShowLevel(level);
                shown.Value = 1;
                lvDownCallBack?.Invoke();
            }
            yield return Wait.NextFrame;
        }
        var target = level >= shown.HighestCap || goal > shown.Cap ? 1 : shown.ShareOf(nextExp);
        while (shown.Value != target)
        {
            if (shown.Value == 1)
                shown.ShowLevel(level);
            shown.Drain(target, duration);
            shown.ShowPercent();
            yield return Wait.NextFrame;
        }
        running.Dispose();
        finishCallBack?.Invoke();
    }

    /// <summary>The sound of a running bar and its lock of touches; both end with it, however it ends.</summary>
    sealed class Running : IDisposable
    {
        readonly InputGuard.Hold? hold;
        bool over;

        public Running(bool guard)
        {
            hold = guard ? PopupManager.instance.FrontGuard.Take() : null;
            SoundManager.instance.PlaySound(FillSound, repeat: true);
        }

        public void Dispose()
        {
            if (over)
                return;
            over = true;
            hold?.Dispose();
            SoundManager.peekInstance?.StopSound(FillSound);
        }
    }
}
