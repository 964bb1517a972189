using System.Numerics;
using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A friend in the group photo of a set: a shadow until the player has met it.</summary>
public sealed class CollectionChaData : Component
{
    static readonly Vector2 largest = new(133, 163);
    static readonly Color shadow = new(0.4f, 0.4f, 0.4f), shadowName = new(0, 0.1451f, 0.3255f);

    public SpriteView img_Cha;
    public ZNLabel txt_Name;

    readonly TapQuest detailQuest = new("TAP_BTN_CHARINFO");
    CharInfoData character = new();

    /// <summary>What the picture covers.</summary>
    public Vector2 Size => img_Cha.Size;

    public void SetChaData(CharInfoData character, bool isOwned)
    {
        this.character = character;
        var tables = MasterData.instance;
        var size = largest * tables.GetBasicCharCollectionScale(character.chartype) * 0.01f;
        GOHelper.SetCharacterIcon(img_Cha, character.tier, character.charcode);
        img_Cha.Size = new(MathF.Floor(size.X), MathF.Floor(size.Y));
        img_Cha.Object.Position = new(0, tables.GetBasicCharCollectionY(character.chartype));
        img_Cha.Color = isOwned ? Color.White : shadow;
        txt_Name.SetKey(character.getMainCharName());
        txt_Name.Fill = isOwned ? Color.White : shadowName;
        var touch = this.Get<HitArea>()!;
        (touch.Size, touch.Offset) = (new(Size.X / 2, Size.Y), new(0, Size.Y / 2));
    }

    public void Clicked_Cha() => detailQuest.Click(GlobalDataManager.QuestEventData.ecDataCharacterDetail, () =>
    {
        var list = CharacterSceneManager.characterList!;
        var set = MasterData.instance.GetCharInfoDataCollection(character.setid);
        PopupManager.instance.Open<PopupCharacterDetail>().Init_2(list.list_Buddy, set, list.list_Potions, set.IndexOf(character));
    });
}
