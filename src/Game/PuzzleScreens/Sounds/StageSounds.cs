using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Loads the sounds of a stage and plays those that belong to no single block, with the music.</summary>
public sealed class StageSounds : Component, IStagePart
{
    /// <summary>One of them sounds for each cell that the finger takes.</summary>
    static readonly string[] notes =
        ["game_block_C1", "game_block_D", "game_block_E", "game_block_F", "game_block_G", "game_block_A", "game_block_B", "game_block_C2"];

    /// <summary>Success climbs over the white keys.</summary>
    static readonly float[] ladder = [1, 1.12f, 1.26f, 1.5f, 1.68f, 2, 2.24f, 2.52f];

    const int Octave = 5;

    /// <summary>From the start of "game_crush" to its loudest moment, in which the rows burst. Higher sounds get there sooner.</summary>
    const float CrushSeconds = 0.47f;

    Stage stage = null!;
    int tracedCells;
    int bonusBombs, landedBombs;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        SoundManager.instance.importIngameSound();
        SceneManager.instance.setLoadingPopupClose(playGameBGM);
    }

    public void playGameBGM()
    {
        var music = stage.start.StageType switch
        {
            STAGETYPE.FINALE => "bgm_fn_ingame",
            STAGETYPE.TEAMBATTLE => "bgm_cl_ingame",
            STAGETYPE.CHEERUP => "bgm_cheerup_ingame",
            _ => World.LooksRandom.Next(2) == 0 ? "bgm_ingame_1" : "bgm_ingame_2",
        };
        SoundManager.instance.PlayBGM(music);
    }

    public void Sound(string name, float delay) => SoundManager.instance.PlaySound(name, delay: delay);

    public void CellTraced() => SoundManager.instance.PlaySound(notes[World.LooksRandom.Next(notes.Length)]);

    public void PieceDrawn() => tracedCells = 0;

    /// <summary>A stroke that becomes no piece sinks back into the board.</summary>
    public void RouteChanged(Drawing drawing)
    {
        if (drawing.drawRoute.Count < tracedCells)
            SoundManager.instance.PlaySound("game_block_drop");
        tracedCells = drawing.drawRoute.Count;
    }

    public void ComboShown(int combo, int score)
    {
        SoundManager.instance.PlaySound("game_combo_sfx");
        SoundManager.instance.PlaySound($"vc_ui_combo_{World.LooksRandom.Next(1, 5):D2}");
    }

    public void MissionGained(EN_DOL kind, CellPos from) => SoundManager.instance.PlaySound("game_mission_add");

    public void MissionGained(BlockCap cap, CellPos from) => SoundManager.instance.PlaySound("game_mission_add");

    public void Gained(Gain gain, int amount, CellPos from) => SoundManager.instance.PlaySound("game_score_plus");

    public void SuperBlockHit(int multiplier) => SoundManager.instance.PlaySound("game_superscore");

    /// <summary>A block maker works at the third hit.</summary>
    public void GeneratorHit(Tile generator) => SoundManager.instance.PlaySound($"game_block_generate_0{4 - generator.generatorStat}");

    public void RescueArrives() => SoundManager.instance.PlaySound("challenge_gimo_fly");

    /// <summary>The more rows burst together or one after the other, the higher it sounds.</summary>
    public void RowsBurst(List<int> rows, CellList cells)
    {
        var pitch = ladder[Math.Min(ladder.Length - 1, rows.Count - 1 + stage.combo.comboCount)];
        stage.Clock.After(CrushSeconds - CrushSeconds / pitch, () => SoundManager.instance.PlaySound("game_crush", pitch: pitch));
    }

    public void LastBonusBegins(int turns) => bonusBombs = turns;

    /// <summary>The bombs of a bonus climb an octave, up to the last one.</summary>
    public void BonusBombLands(CellPos at) => SoundManager.instance.PlaySound("game_lastbonus_bomb",
        pitch: ladder[bonusBombs > 1 ? Math.Min(Octave, Octave * landedBombs++ / (bonusBombs - 1)) : 0]);

    public void NuclearStrikes(List<int> rows) => SoundManager.instance.PlaySound("game_crush");
}
