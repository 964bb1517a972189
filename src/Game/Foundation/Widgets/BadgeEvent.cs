using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A small coloured plate with a word such as NEW, on goods, characters and buttons.</summary>
public sealed class BadgeEvent : Component
{
    const float BobHeight = 3;
    const float BobSeconds = 0.78f;

    /// <summary>Word, its outline, plate and rim of each type. Types that aren't here keep what shows.</summary>
    static readonly Dictionary<GoodsBadgeType, Look> looks = new()
    {
        [GoodsBadgeType.HOT] = new("SHOP_HOT", "6C005BFF", "DC19ACFF", "66084FFF"),
        [GoodsBadgeType.NEW] = new("SHOP_NEW", "6E080AFF", "FF3710FF", "63080AFF"),
        [GoodsBadgeType.EVENT] = new("SHOP_EVENT", "1C086EFF", "6630ECFF", "0E1B72FF"),
        [GoodsBadgeType.DOUBLE] = new("SHOP_TWICE", "08146EFF", "2939D5FF", "08146EFF"),
        [GoodsBadgeType.LIMIT] = new("SHOP_LIMIT", "7F4A11FF", "FFCC00FF", "845D00FF"),
        [GoodsBadgeType.INUSE] = new("BUDDY_INUSE", "2145AFFF", "499AE5FF", "2145AFFF"),
        [GoodsBadgeType.MAX] = new("BUDDY_LEVEL_MAX2", "046817FF", "19B019FF", "046817FF"),
        [GoodsBadgeType.PERSENT] = new(null, "5D8C28FF", "9EE14EFF", "5D8C28FF"),
        [GoodsBadgeType.CHANCE] = new("SHOP_CHANCE", "6E080AFF", "D53529FF", "6E080AFF"),
        [GoodsBadgeType.CHANCEDISABLE] = new("SHOP_CHANCE", "414141FF", "8E8E8EFF", "414141FF"),
        [GoodsBadgeType.SPECIAL] = new("SHOP_SPECIAL", "6A1C8EFF", "B12EEEFF", "6A1C8EFF"),
        [GoodsBadgeType.FREE] = new("SHOP_FREE", "004E0FFF", "13C328FF", "006012FF"),
    };

    public SpriteView img_BadgeShadow;
    public SpriteView img_BadgeInner;
    public SpriteView img_BadgeOutline;
    public ZNLabel txt_Badge;
    public SpriteView? img_BadgeItemIcon;
    public SceneObject? obj_LimitParticle;

    public GoodsBadgeType type { get; private set; }

    /// <param name="param">The text of a percentage.</param>
    public void Set_Badge(GoodsBadgeType type, string param = "")
    {
        this.type = type;
        Object.Active = type != GoodsBadgeType.NONE;
        if (type == GoodsBadgeType.NONE)
            return;
        obj_LimitParticle?.Active = type == GoodsBadgeType.LIMIT;
        if (!looks.TryGetValue(type, out var look))
            return;
        txt_Badge.usingStrTable = look.Key != null;
        txt_Badge.text = look.Key ?? param;
        txt_Badge.Outline = Color.Parse(look.TextOutline);
        img_BadgeInner.Color = Color.Parse(look.Plate);
        img_BadgeOutline.Color = Color.Parse(look.Rim);
    }

    /// <summary>An item and how many of it, on a badge that has room for a picture.</summary>
    public void Set_BadgeWithIcon(string itemCode, int itemCount)
    {
        if (img_BadgeItemIcon == null)
            return;
        Object.Active = true;
        GOHelper.SetIcon(img_BadgeItemIcon, itemCode);
        txt_Badge.SetLiteral($"x{itemCount}");
    }

    /// <summary>Puts it there and lets it bob anew.</summary>
    public void Set_Position(Vector2 position)
    {
        Object.Position = position;
        var bobbing = Object.GetOrAdd<PositionTween>();
        (bobbing.From, bobbing.To, bobbing.Seconds) = (position, position + new Vector2(0, BobHeight), BobSeconds);
        (bobbing.Repeat, bobbing.Curve) = (TweenRepeat.PingPong, Ease.InOutSine);
        bobbing.Restart();
    }

    public void Set_Depth(int depth)
    {
        img_BadgeShadow.Depth = depth;
        img_BadgeInner.Depth = depth + 1;
        img_BadgeOutline.Depth = depth + 2;
        txt_Badge.Depth = depth + 5;
    }

    protected override void OnCreated() => Set_Position(Object.Position);

    readonly record struct Look(string? Key, string TextOutline, string Plate, string Rim);
}
