using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>When the player waits for long, a friend leans in and the best place for the piece lights up.</summary>
public sealed class DrawHelper : Component, IStagePart
{
    const float normalWaitTime = 5;
    const float showingTime = 3.5f;
    const float straightWaitTime = 2.5f;

    /// <summary>The friend begins to leave.</summary>
    const float LeavingSeconds = 2.8f;

    Stage stage = null!;
    CellMarks marks = null!;
    Characters currentShowingChar = Characters.NA;
    bool charOutSoundPlayed;

    /// <summary>Game time from which idleness is measured.</summary>
    public double LastTouchTime { get; set; }

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        marks = World.FindActive<CellMarks>()!;
        Enabled = !TutorialManager.IsPrologue;
        LastTouchTime = World.Time.Now;
    }

    public void StateChanged(GameState state)
    {
        if (state == GameState.GS_PLAY)
            LastTouchTime = Math.Max(LastTouchTime, World.Time.Now);
        else if (state >= GameState.GS_LVLUP)
            showOffHelper();
    }

    /// <summary>Belts and ghosts that move keep the hint away, as a touch does.</summary>
    public void BlockMoved(Block block, CellPos to, float seconds, bool moveAnim, bool changeDepth) => LastTouchTime = World.Time.Now;

    protected override void OnFrame()
    {
        if (stage == null)
            return;
        if (World.Input.Pressed || World.Input.Released)
        {
            LastTouchTime = World.Time.Now;
            showOffHelper();
        }
        // Where the clock brings rows, the place may be taken by now.
        if (!stage.recommended.Holds)
            showOffHelper();
        var idle = stage.drawing.inputStatus == IN_STAT.READY && stage.shapeManager.optCnst == EN_OPT.NA
            && stage.gameState is GameState.GS_PLAY or GameState.GS_READY;
        if (!idle)
            return;
        if (stage.board.anyBlockFalling || stage.fever.IsFeverTime)
        {
            LastTouchTime = World.Time.Now;
        }
        else if (World.Time.Now - LastTouchTime >= normalWaitTime)
        {
            StartRoutine(showHelper());
            LastTouchTime = World.Time.Now + showingTime - straightWaitTime;
        }
    }

    /// <summary>Hides the hint at once.</summary>
    public void showOffHelper()
    {
        if (currentShowingChar == Characters.NA)
            return;
        if (!charOutSoundPlayed)
            SoundManager.instance.PlaySound("game_character_out");
        marks.ShowHint([]);
        Head(currentShowingChar).Active = false;
        currentShowingChar = Characters.NA;
    }

    IEnumerator<Wait> showHelper()
    {
        stage.recommended.RecommendPosition();
        if (stage.recommended.bestRcdPosition is not { } place)
            yield break;
        SoundManager.instance.PlaySound("game_character_in");
        currentShowingChar = EnumConverter.cnstToCharacter(stage.shapeManager.cnst0, new RandomSource((ulong)World.LooksRandom.Next()));
        charOutSoundPlayed = false;
        LeanIn(place.Cells.Average(cell => stage.board.idxToPosition(cell).X) > 0 ? -1 : 1);
        Head(currentShowingChar).Active = true;
        marks.ShowHint(place.Cells);
        yield return Wait.Seconds(LeavingSeconds);
        if (currentShowingChar != Characters.NA)
        {
            SoundManager.instance.PlaySound("game_character_out");
            charOutSoundPlayed = true;
        }
        yield return Wait.Seconds(showingTime - LeavingSeconds);
        showOffHelper();
    }

    /// <summary>The friend comes from the side that doesn't hide the place.</summary>
    /// <param name="side">1 is the right one.</param>
    static void LeanIn(int side)
    {
        var heads = EffectHelper.getEffectPreset("Character_head")!;
        (heads.Position, heads.Scale) = (new(side * Math.Abs(heads.Position.X), heads.Position.Y), new(side, 1));
    }

    static SceneObject Head(Characters friend) => EffectHelper.getEffectPreset("Character_head")!.Find(friend.ToString())!;
}
