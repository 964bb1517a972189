using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A set with its group photo and its gift, which comes again and again.</summary>
public sealed class CollectionItem : Component
{
    public StarLevel m_starLevel;
    public ZNLabel txt_Name, txt_EffectTitle, txt_EffectDesc, txt_Collected;
    public SceneObject obj_CharacterList;
    public SetGift m_gift;

    public void Set_CollcectionInfo(int index, SetEffectData set, CollectionData? ownData)
    {
        var members = MasterData.instance.GetCharInfoDataCollection(set.setid);
        Object.Name = $"Col_Item_{index + 1}";
        m_starLevel.SetStarLevel(set.tier);
        txt_Name.SetKey(set.stringkey);
        txt_EffectTitle.SetKey(set.stringkey);
        txt_EffectDesc.Format(set.skillcode + "_DESC", set.seteffectvalue_1, set.seteffectvalue_2);
        txt_Collected.SetLiteral($"[FCDB3D]{ownData?.characters?.Count ?? 0}[-]  /  {members.Count}");
        var owned = ownData?.characters ?? [];
        GroupPhoto.Arrange(obj_CharacterList, members, (place, member) => place.Get<CollectionChaData>()!.SetChaData(member, owned.Contains(member.charcode)));
        m_gift.Show(set, ownData);
    }
}
