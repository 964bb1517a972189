using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The player's character on a map of stages. It stands a little above the middle of a stage.</summary>
public sealed class MyCha : Component
{
    const float FigureScale = 0.24f, WalkSeconds = 1;

    static readonly Vector2 above = new(0, 8);

    public SceneObject obj_Figure;

    readonly TapQuest tap = new("TAP_MAIN_CHAR");
    IdlingFigure? character;

    public void Set_MyChaSkeleton(string charCode)
    {
        character?.Figure.Object.Destroy();
        character = new(charCode, obj_Figure, Vector2.Zero, FigureScale, sortingOrder: 0);
        // It lies in the panel of its map, below what opens over that.
        character.Figure.SortingOrder = null;
    }

    public void Set_MyChaPosition(Vector2 stage) => Object.Position = stage + above;

    public void MoveTo_Cha(Vector2 from, Vector2 to)
    {
        Set_MyChaPosition(from);
        Object.MoveTo(to + above, WalkSeconds).With(Ease.InCubic);
    }

    /// <summary>Makes a gesture once.</summary>
    public void Play(string gesture, bool speaks = false) => GOHelper.setCharacterAnimation(character?.Figure, gesture, applySound: speaks);

    public void Clicked_Cha() => tap.Click(GlobalDataManager.QuestEventData.ecDataEpCharacter, () => Play("TODAY", speaks: true));
}
