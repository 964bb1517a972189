using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A set of characters in the list of gifts.</summary>
public sealed class AllCollectionItem : Component
{
    static readonly Vector2 aboveCaption = new(45, 12), alone = new(45, 0);

    public ZNLabel txt_Tier, txt_Name, txt_Desc, txt_OwnCnt;
    public SetGift m_gift;

    public void Set_AllCollectionInfo(int index, SetEffectData set, CollectionData? ownData)
    {
        var members = MasterData.instance.GetCharInfoDataCollection(set.setid);
        Object.Name = $"AllCol_Item_{index + 1}";
        txt_Tier.SetLiteral($"{set.tier}");
        txt_Name.SetKey(set.stringkey);
        txt_Desc.Format(set.skillcode + "_DESC", set.seteffectvalue_1, set.seteffectvalue_2);
        txt_OwnCnt.SetLiteral($"[FCDB3D]{ownData?.characters?.Count ?? 0}[-] / {members.Count}");
        m_gift.Show(set, ownData);
        // Below it stands when the gift comes, or that it can be had.
        m_gift.img_Icon.Object.Position = ownData is { rwdState: not 0 } ? aboveCaption : alone;
    }
}
