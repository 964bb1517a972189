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
        ShowPhoto(members, ownData?.characters ?? []);
        m_gift.Show(set, ownData);
    }

    /// <summary>The friends stand close together, each as wide as its kind.</summary>
    void ShowPhoto(List<CharInfoData> members, List<string> owned)
    {
        var (x, before) = (0f, 0f);
        for (var i = 0; i < obj_CharacterList.Children.Count; i++)
        {
            var place = obj_CharacterList.Children[i];
            place.Active = i < members.Count;
            if (!place.Active)
                continue;
            var friend = place.Get<CollectionChaData>()!;
            friend.SetChaData(members[i], owned.Contains(members[i].charcode));
            x += i == 0 ? 0 : (before + friend.Size.X) / 4;
            before = friend.Size.X;
            place.Position = new(x, 0);
        }
        obj_CharacterList.Position = obj_CharacterList.Position with { X = -x / 2 };
    }
}
