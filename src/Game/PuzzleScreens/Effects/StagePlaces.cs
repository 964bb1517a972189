using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Where things fly to: the displays around the board.</summary>
public static class StagePlaces
{
    public static Vector2 Turns => Of("OBJ_Turn", new(256, 465));
    public static Vector2 Mission => Of("IMG_GoalIcon", new(-270, 456));
    public static Vector2 MissionCard => Of("OBJ_Mission", new(-232, 465));
    public static Vector2 Score => Of("TXT_Score", new(-240, 542));
    public static Vector2 Coins => Of("IMG_Coin", new(-240, 542));
    public static Vector2 Time => Of("OBJ_Time", new(256, 465));
    public static Vector2 Piece => Of("OBJ_NextBlock", new(41, 465));
    public static Vector2 NextPiece => Of("OBJ_NextNextBlock", new(153, 465));
    public static Vector2 Masks => Of("Masks", new(254, 541));

    /// <summary>The playing friend's feet, and the place from which it throws.</summary>
    public static readonly Vector2 Friend = new(-88, 390), FriendHands = Friend + new Vector2(0, 30);

    /// <summary>Timed stages have higher boards: words are smaller there, to stand above them.</summary>
    public static void PlaceAboveBoard(SceneObject words, Stage stage, float size = 1)
    {
        words.Scale = new(size);
        if (stage.start.IsTimed)
            (words.Position, words.Scale) = (new(0, 358), new(0.72f * size));
    }

    /// <summary>The middle of a display by the name of its object, or where the design has it while that doesn't show.</summary>
    static Vector2 Of(string name, Vector2 designed) =>
        GameManager.instance?.uiRoot.FindBelow(child => child.ActiveInHierarchy && child.Name == name)?.WorldPosition ?? designed;
}
