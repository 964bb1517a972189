using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The playing friend beside the board: it cheers for burst rows, and answers a click.</summary>
public sealed class StageFriend : Component, IStagePart
{
    const int characterSortingOrder = 2;
    const float Size = 0.29f;

    FigureView character = null!;

    public void SetUp(Stage stage)
    {
        character = GOHelper.InstantiateCharacter(GlobalDataManager.UserData.userCharCode, Object, StagePlaces.Friend, new(Size), characterSortingOrder);
        character.Object.Name = "Character";
        Object.Active = stage.start.EventType != INGAME_EVENT_TYPE.WAVEDECO;
        World.State<EffectSurroundings>().PlayingFriend = () => character.Figure?.Outfit;
    }

    /// <summary>Over a won stage it rejoices until the end.</summary>
    public void RowsBurst(List<int> rows, CellList cells)
    {
        if (character.Animation != "CLEAR")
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
