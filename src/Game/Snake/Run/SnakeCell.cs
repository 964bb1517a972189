using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>A cell of the snake's board, with all that can lie on it.</summary>
public sealed class SnakeCell : Component
{
    const float ObstacleScale = 1.6f;
    const int Floors = 3;
    const int CoinFrames = 6;

    public SpriteView m_bgSprite, m_opstacleSprite;
    public ZNSpriteAnimation m_snakeSpriteAnim, m_coinSpriteAnim, m_addCoinSpriteAnim, m_addSnakeSpriteAnim;
    public SceneObject m_milkWarningObj, m_spookyWarningObj;

    CellPos m_cellPos;

    public void Init(CellPos at)
    {
        m_cellPos = at;
        Object.Position = SnakeField.PlaceOf(at);
        m_bgSprite.SpriteName = $"Block_{((at.X + at.Y) % 2 == 0 ? "Dark" : "Light")}_{World.LooksRandom.Next(1, Floors + 1):D2}";
        m_coinSpriteAnim.AddSpriteNames("coin", CoinFrames);
        m_addCoinSpriteAnim.AddSpriteNames("Add_Coin", maxFrame: 7);
        m_addSnakeSpriteAnim.AddSpriteNames("Add_Friends", maxFrame: 7);
        for (var friend = SnakeType.QUORBEL; friend <= SnakeType.ZEFFA; friend++)
            m_snakeSpriteAnim.AddSpriteNames(SnakePictures.Waiting(friend), maxFrame: 2);
    }

    public void SetType(SnakeCellType type, SnakeType friend)
    {
        m_snakeSpriteAnim.Object.Active = type == SnakeCellType.SNAKE;
        m_coinSpriteAnim.Object.Active = type == SnakeCellType.COIN;
        m_opstacleSprite.Object.Active = type is SnakeCellType.ASH or SnakeCellType.WOOD;
        switch (type)
        {
            case SnakeCellType.SNAKE:
                m_snakeSpriteAnim.SetAtlas(SnakePictures.AtlasOf(friend));
                m_snakeSpriteAnim.Play(SnakePictures.Waiting(friend), loop: true);
                break;
            case SnakeCellType.COIN:
                m_coinSpriteAnim.Play("coin", loop: true);
                // A shimmer runs over the board.
                m_coinSpriteAnim.frameIndex = (m_cellPos.X + m_cellPos.Y) % CoinFrames;
                break;
            case SnakeCellType.ASH or SnakeCellType.WOOD:
                m_opstacleSprite.SpriteName = type == SnakeCellType.ASH ? "Ash" : "Wood";
                m_opstacleSprite.MakePixelPerfect();
                m_opstacleSprite.Object.Scale = new(ObstacleScale);
                break;
        }
    }

    /// <summary>Marks the cell for a hazard that is about to come out.</summary>
    public void EnableWarning(bool isEnable, bool isSpooky)
    {
        m_milkWarningObj.Active = isEnable && !isSpooky;
        m_spookyWarningObj.Active = isEnable && isSpooky;
        if (isEnable)
            SoundManager.instance.PlaySound("event_snake_alert");
    }

    public void PlayEffectAddCoin() => PlayOnce(m_addCoinSpriteAnim, "Add_Coin");

    public void PlayEffectAddSnake() => PlayOnce(m_addSnakeSpriteAnim, "Add_Friends");

    static void PlayOnce(ZNSpriteAnimation effect, string motion)
    {
        effect.Object.Active = true;
        effect.Play(motion, animEnd: () => effect.Object.Active = false);
    }
}
