using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The big words over the board: combos, and how many rows burst and what turns they gave.</summary>
public sealed class StageWords : Component, IStagePart
{
    const string ComboNumber = "Combo_Ani/Combo_text/Combo_num/Num_Label (1)";

    /// <summary>Where combos show: rows that burst together make a bomb, which takes the upper place.</summary>
    const float UpperRows = 205, BelowNewBomb = 16;

    const float ReadSeconds = 0.9f;

    const string SkillBand = "Characterskill_popup";

    /// <summary>The words stand above the cells that are lower than this.</summary>
    const float LowestSky = 240;

    /// <summary>How big the praise is for one row, for two, and for more.</summary>
    static readonly float[] praise = [0.75f, 1, 1.2f];

    static readonly string[]
        lineLabels = Labels("Lineclear_Ani/LineClear/Main_title"),
        turnLabels = Labels("Lineclear_Ani/Bonusturn/Bonus");

    Stage stage = null!;

    /// <summary>The counter of a cheer-up stage, while it shows.</summary>
    EffectView? eventCombo;

    double read;
    bool standOverBoard;

    /// <summary>The banner for burst rows in the player's language.</summary>
    public static string LineClearName => Localizer.instance.getCurrentLocale() switch
    {
        Localizer.Locale.JP => "Lineclear_jp",
        Localizer.Locale.TW => "Lineclear_tw",
        Localizer.Locale.ES => "Lineclear_es",
        _ => "Lineclear",
    };

    /// <summary>The praise for burst rows can be read for so long before something else may take its place.</summary>
    public float SecondsToRead => (float)Math.Max(0, read - World.Time.Now);

    bool IsCheerUp => stage.start.EventType == INGAME_EVENT_TYPE.CHEERUP;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        standOverBoard = !stage.start.IsTimed && stage.board.idxToPosition(0, stage.board.validTop).Y > LowestSky;
    }

    public void ComboShown(int combo, int score)
    {
        if (IsCheerUp)
        {
            ShowEventCombo(combo, score, combo == 1 ? "Ingame_Combo_on" : "Ingame_Combo_count");
            return;
        }
        var words = EffectHelper.Replay("Combo")!;
        words.Position = new(0, stage.rows.mBurstLine.Count > 1 ? BelowNewBomb : UpperRows);
        EffectHelper.SetText(words, combo.ToString(), ComboNumber);
    }

    /// <summary>Combos that can't break show from the start.</summary>
    public void BoosterShown(ITEMCODE booster, int amount, float seconds)
    {
        if (IsCheerUp && booster == ITEMCODE.BS_COMBO)
            ShowEventCombo(stage.combo.comboCount, 0, "Ingame_Combo_on");
    }

    public void ComboEnded()
    {
        eventCombo?.Play("Ingame_Combo_off");
        eventCombo = null;
    }

    /// <summary>Whoever goes on drawing sees the whole board.</summary>
    public void CellTraced()
    {
        if (standOverBoard)
            MakeRoom();
        else
            HideCombo();
    }

    public void LinesCleared(int rows)
    {
        EffectHelper.Hide(SkillBand);
        read = World.Time.Now + ReadSeconds;
        var banner = EffectHelper.Replay(LineClearName)!;
        StagePlaces.PlaceAboveBoard(banner, stage, praise[Math.Clamp(rows, 1, praise.Length) - 1]);
        banner.Find("Lineclear_Ani/Bonusturn")!.Active = !stage.start.IsTimed && stage.statistics.HasTurnLimit;
        EffectHelper.SetText(banner, rows.ToString(), lineLabels);
        EffectHelper.SetText(banner, $"+{rows}", turnLabels);
    }

    public void CheerUpScored(int score) =>
        EffectHelper.SetText(EffectHelper.Replay("Ingame_Score")!, $"+{score}", "OBJ_Score/TXT_Score");

    /// <summary>Nothing may cover the stars.</summary>
    public void FeverStarted(float seconds) => MakeRoom();

    public void LastBonusBegins(int turns) => MakeRoom();

    public void WaveCleared() => MakeRoom();

    public void TimeOver() => MakeRoom();

    static void MakeRoom()
    {
        EffectHelper.Hide(SkillBand);
        HideBanner();
        HideCombo();
    }

    /// <summary>The band of a skill comes to the same place.</summary>
    public static void HideBanner() => EffectHelper.Hide(LineClearName);

    static void HideCombo() => EffectHelper.Hide("Combo");

    void ShowEventCombo(int combo, int score, string animation)
    {
        var shown = EffectHelper.getEffectPreset("Ingame_Combo")!;
        EffectHelper.SetText(shown, combo.ToString(), "OBJ_ComboCount/combo_count");
        EffectHelper.SetText(shown, $"+{score}", "OBJ_Score/TXT_Score");
        eventCombo = shown.Get<EffectView>()!;
        eventCombo.Play(animation);
    }

    static string[] Labels(string below) => [$"{below}/Title_Label (1)", $"{below}/Title_Label (2)", $"{below}/Title_Label (3)"];
}
