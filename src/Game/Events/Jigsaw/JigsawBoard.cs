using System.Numerics;
using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The board with the pieces that the player has won. A new one grows in the middle and flies to its place.</summary>
public sealed class JigsawBoard : Component
{
    const float FlightSeconds = 1, SnapSeconds = 0.7f;

    public SpriteView img_PuzzleBg, img_PuzzleDeco;
    public SceneObject tr_Pieces, tr_PieceGet, obj_Dimmed;

    readonly List<(SceneObject Piece, DBWave2StageMapData Place)> pieces = [];
    BundlePath skin;

    /// <param name="laid">How many pieces lie there at first.</param>
    public void Show(BundlePath skin, IEnumerable<DBWave2StageMapData> places, int laid)
    {
        this.skin = skin;
        skin.Dress(img_PuzzleBg, "wave2_puzzle_bg");
        skin.Dress(img_PuzzleDeco, "wave2_puzzle_bg_deco");
        foreach (var place in places)
        {
            var piece = Create("item/Wave2_IMG_Puzzle", tr_Pieces, place);
            piece.Position = PositionOf(place);
            piece.Active = pieces.Count < laid;
            pieces.Add((piece, place));
        }
    }

    /// <param name="number">Of the piece, from 1.</param>
    public IEnumerator<Wait> Lay(int number)
    {
        var (piece, place) = pieces[number - 1];
        obj_Dimmed.Active = true;
        var flying = Create("item/Wave2_IMG_Puzzle_get", tr_PieceGet, place);
        SoundManager.instance.PlaySound("event_wave2_sticker");
        yield return flying.Get<Animator>()!.End;
        yield return flying.MoveTo(PositionOf(place), FlightSeconds).With(Ease.InOutCubic);
        flying.Destroy();
        obj_Dimmed.Active = false;
        piece.Active = true;
        piece.Get<Animator>()!.Play("on");
        yield return Wait.Seconds(SnapSeconds);
    }

    static Vector2 PositionOf(DBWave2StageMapData place) => new(place.we2_puzzle_x, place.we2_puzzle_y);

    SceneObject Create(string layout, SceneObject parent, DBWave2StageMapData place)
    {
        var piece = World.Layouts.Load(layout)!.Instantiate(parent);
        var picture = $"img_puzzle_{place.chartype.ToLowerInvariant()}";
        foreach (var (part, suffix) in (ReadOnlySpan<(string, string)>)[("IMG_Character", ""), ("IMG_White", "_white"), ("IMG_Effect", "_effect")])
            skin.Dress(piece.Find(part)!.Get<SpriteView>()!, picture + suffix);
        return piece;
    }
}
