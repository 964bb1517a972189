using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The playing friend beside the board: it cheers for rows and combos, and answers a click.</summary>
public sealed class StageFriend : Component, IStagePart
{
    const int characterSortingOrder = 2;
    const float Size = 0.29f;

    /// <summary>Rows at once, or a combo, from which on it jumps for joy.</summary>
    const int GreatRows = 2, GreatCombo = 2;

    FigureView character = null!;

    public void SetUp(Stage stage)
    {
        character = GOHelper.InstantiateCharacter(GlobalDataManager.UserData.userCharCode, Object, StagePlaces.Friend, new(Size), characterSortingOrder);
        character.Object.Name = "Character";
        Object.Active = stage.start.EventType != INGAME_EVENT_TYPE.WAVEDECO;
        World.State<EffectSurroundings>().PlayingFriend = () => character.Figure?.Outfit;
    }

    public void LinesCleared(int rows) => Play(rows >= GreatRows ? "JOY" : "GOOD");

    public void ComboShown(int combo, int score)
    {
        if (combo >= GreatCombo)
            Play("JOY");
    }

    public void SkillFired() => Play("JOY");

    public void FeverStarted(float seconds) => Play("FEVER", loop: true);

    public void FeverEnded() => Play("IDLE", loop: true);

    public void StageCleared() => Play("CLEAR", loop: true);

    public void StageFailed(EndReason reason) => Play("FAIL", loop: true);

    /// <summary>A lost play goes on.</summary>
    public void StateChanged(GameState state)
    {
        if (state == GameState.GS_PLAY && character?.Animation == "FAIL")
            Play("IDLE", loop: true);
    }

    /// <summary>The player taps the friend.</summary>
    public void Clicked_Character()
    {
        World.FindActive<SkillBalloon>()?.Replay();
        GOHelper.setCharacterAnimation(character, "TODAY");
        SoundManager.instance.playCharSound(GlobalDataManager.UserData.userCharCode, "TODAY");
    }

    void Play(string animation, bool loop = false)
    {
        if (character.Object.ActiveInHierarchy && character.Animation != animation)
            GOHelper.setCharacterAnimation(character, animation, loop);
    }
}
