using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A group of packages in the big shop: its name, and a card for each.</summary>
public sealed class MenuShopPackage : Component
{
    const float HeadingHeight = 60;

    public GridLayout tb_Items;
    public ZNLabel txt_Group;

    public float Height { get; private set; }

    public void Init(DBShopPackageGroup row, ShopPackageGroups group)
    {
        txt_Group.SetKey(row.pg_group_stringkey);
        Height = HeadingHeight;
        foreach (var package in (group.packages ?? []).OrderBy(static package => package.pgOrder))
        {
            if (MasterData.instance.GetShopPackageData().GetValueOrDefault(package.pgCode) is not { } content)
            {
                Log.Warning($"The shop leaves out {package.pgCode}, which no table knows");
                continue;
            }
            var card = tb_Items.Object.AddPart<MenuShopPackageItem>();
            card.Init(content, package);
            Height += card.Height + tb_Items.Gap;
        }
        var area = this.Get<SpriteView>()!;
        area.Size = area.Size with { Y = Height };
        tb_Items.Object.Position = new(0, Height / 2);
        tb_Items.Layout();
    }
}
