using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Offers the pieces that the magic wand can make of the current one.</summary>
public sealed class BlockChangeUI : Component
{
    const float Row = -524;
    const float Size = 0.62f;

    /// <summary>Where the choices stand, by their number.</summary>
    static readonly float[][] places =
    [
        [], [0], [-75, 75], [-150, 0, 150], [-170, -55, 60, 175], [-215, -110, -5, 100, 205], [-240, -145, -50, 45, 140, 235],
        [-240, -160, -80, 0, 80, 160, 240],
    ];

    public List<ZNButton> blocks;
    public SpriteView img_Frame;

    readonly List<EN_CNST> kinds = [];
    Stage stage = null!;

    public void setupBlocks(Stage stage)
    {
        this.stage = stage;
        kinds.Clear();
        stage.shapeManager.getBasicCnstListNew(kinds);
        img_Frame.Object.Active = false;
        for (var i = 0; i < blocks.Count; i++)
        {
            var button = blocks[i].Object;
            button.Active = i < kinds.Count;
            if (!button.Active)
                continue;
            button.Position = new(places[kinds.Count][i], Row);
            var picture = button.Find("Piece")!.Get<SpriteView>()!;
            picture.SpriteName = BlockUI.getBlockSpriteName(kinds[i])!;
            picture.Size = picture.Sprite!.Size * Size;
        }
    }

    /// <summary>The player may choose again until he has drawn the piece.</summary>
    public void onBlockSelect(int index)
    {
        img_Frame.Object.Active = true;
        img_Frame.Object.Position = blocks[index].Object.Position;
        blocks[index].PlayClick();
        stage.itemModes.ChangeBlock(kinds[index]);
    }
}
