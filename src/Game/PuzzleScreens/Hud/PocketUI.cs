using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Keeps one piece aside, beside the piece to draw, until the player takes it back.</summary>
public sealed class PocketUI : Component, IStagePart
{
    public ZNButton pocket;
    public SceneObject tip, backBtn;
    public SpriteView blockSprite;
    public ScaleTween ts_Block;
    public PositionTween tp_Block;

    Stage stage = null!;
    BlockUI blockUI = null!;

    public void SetUp(Stage stage)
    {
        this.stage = stage;
        blockUI = World.FindActive<BlockUI>()!;
    }

    /// <summary>The question shows as long as the stage waits for its answer.</summary>
    public void StateChanged(GameState state)
    {
        var asks = state == GameState.GS_POCKET_USE;
        if (asks != tip.Active)
            showTip(asks);
    }

    /// <summary>Only the piece and the pocket stay bright meanwhile.</summary>
    public void showTip(bool show)
    {
        tip.Active = backBtn.Active = show;
        var dimmed = GameManager.instance!.dimmed;
        dimmed.setDimmedMode(show);
        dimmed.setFrontLayer(blockUI.obj_NextBlock, show);
        dimmed.setFrontLayer(Object, show);
    }

    public void showPocket(bool show)
    {
        pocket.Object.Active = show;
        if (show)
            enablePocketBtn(true);
    }

    public void enablePocketBtn(bool enable) => pocket.IsEnabled = enable;

    /// <summary>The piece flies from its display into the pocket; with NA the pocket is empty.</summary>
    public void applyPocketAnim(EN_CNST kind)
    {
        var picture = BlockUI.getBlockSpriteName(kind);
        blockSprite.Object.Active = picture != null;
        if (picture == null)
            return;
        blockSprite.SpriteName = picture;
        ts_Block.Restart();
        tp_Block.Restart();
    }

    public void onApplyPocket()
    {
        var pieces = stage.shapeManager;
        showPocket(true);
        applyPocketAnim(pieces.cnst0);
        pieces.setPocketBlock();
        pieces.ShiftCnstQ();
        GameManager.instance!.revertGameStatus();
    }

    public void onCloseBtn() => GameManager.instance!.revertGameStatus();

    /// <summary>A piece that fits nowhere stays in the pocket.</summary>
    public void onPocketClick()
    {
        var pieces = stage.shapeManager;
        if (!stage.items.MayChangePiece || !pieces.isPocketEnable || !stage.fit.isExistSpace(pieces.pocketBlock))
            return;
        enablePocketBtn(false);
        pieces.applyPocket();
        ts_Block.PlayReverse();
        tp_Block.PlayReverse();
        Invoke(nameof(applyEnd), tp_Block.Seconds);
    }

    void applyEnd()
    {
        applyPocketAnim(EN_CNST.NA);
        stage.shapeManager.refreshNextblockSprite();
        showPocket(false);
    }
}
