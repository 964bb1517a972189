using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Loads the sounds of a stage and plays those that belong to no single block, with the music.</summary>
public sealed class StageSounds : Component, IStagePart
{
    /// <summary>One of them sounds for each cell that the finger takes.</summary>
    static readonly string[] notes =
        ["game_block_C1", "game_block_D", "game_block_E", "game_block_F", "game_block_G", "game_block_A", "game_block_B", "game_block_C2"];

    Stage stage = null!;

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

    public void RowsBurst(List<int> rows, CellList cells) => SoundManager.instance.PlaySound("game_crush");

    public void NuclearStrikes(List<int> rows) => SoundManager.instance.PlaySound("game_crush");
}
