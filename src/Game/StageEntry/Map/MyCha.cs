using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The player's character on a map of stages. It stands a little above the middle of a stage.</summary>
public sealed class MyCha : Component
{
    const float FigureScale = 0.24f, JumpHeight = 50, Seconds = 1;
    const float TouchWidth = 100, TouchRise = 20;

    static readonly Vector2 above = new(0, 8), intoLock = new(0, -34);

    public SceneObject obj_Figure;
    public AlphaTween ta_MyCha;
    public ScaleTween ts_MyCha;
    public HitArea touch;

    readonly TapQuest tap = new("TAP_MAIN_CHAR");
    IdlingFigure? character;

    /// <summary>How high the figure stands; 0 without one.</summary>
    public float GetSkeletonHeight => character == null ? 0 : character.Figure.Height * character.Figure.Object.Scale.Y;

    public void Set_MyChaSkeleton(string charCode)
    {
        character?.Figure.Object.Destroy();
        character = new(charCode, obj_Figure, Vector2.Zero, FigureScale, sortingOrder: 0);
        // It lies in the panel of its map, below what opens over that.
        character.Figure.SortingOrder = null;
        touch.Size = new(TouchWidth, GetSkeletonHeight);
        touch.Offset = new(0, GetSkeletonHeight / 2 + TouchRise);
    }

    public void Set_MyChaPosition(int stage) => Set_MyChaPosition(StagePosition.GetStagePosition(stage));

    public void Set_MyChaPosition(Vector2 stage) => Object.Position = stage + above;

    public void MoveTo_Cha(int from, int to) => MoveTo_Cha(StagePosition.GetStagePosition(from), StagePosition.GetStagePosition(to));

    public void MoveTo_Cha(Vector2 from, Vector2 to)
    {
        Set_MyChaPosition(from);
        Object.MoveTo(to + above, Seconds).With(Ease.InCubic);
    }

    /// <summary>Jumps into the lock that ends the episode, and is gone.</summary>
    public void JumpTo_Cha(int fromStage)
    {
        Set_MyChaPosition(fromStage);
        Object.JumpTo(EpisodeLockPosition.GetLockPosition() + intoLock, JumpHeight, Seconds);
        ta_MyCha.Restart();
        ts_MyCha.Restart();
    }

    public void Set_Visible(bool visible)
    {
        obj_Figure.Alpha = visible ? 1 : 0;
        obj_Figure.Scale = new(visible ? 1 : 0);
    }

    /// <summary>Makes a gesture once.</summary>
    public void Play(string gesture, bool speaks = false) => GOHelper.setCharacterAnimation(character?.Figure, gesture, applySound: speaks);

    public void Clicked_Cha() => tap.Click(GlobalDataManager.QuestEventData.ecDataEpCharacter, () => Play("TODAY", speaks: true));
}
