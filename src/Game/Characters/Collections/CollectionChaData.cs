using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A friend in the group photo of a set: a shadow until the player has met it.</summary>
public sealed class CollectionChaData : Component
{
    static readonly Color shadow = new(0.4f, 0.4f, 0.4f), shadowName = new(0, 0.1451f, 0.3255f);

    public SpriteView img_Cha;
    public ZNLabel txt_Name;

    readonly TapQuest detailQuest = new("TAP_BTN_CHARINFO");
    CharInfoData character = new();

    public void SetChaData(CharInfoData character, bool isOwned)
    {
        this.character = character;
        var tables = MasterData.instance;
        var size = GroupPhoto.SizeOf(character);
        GOHelper.SetCharacterIcon(img_Cha, character.tier, character.charcode);
        img_Cha.Size = size;
        img_Cha.Object.Position = new(0, tables.GetBasicCharCollectionY(character.chartype));
        img_Cha.Color = isOwned ? Color.White : shadow;
        txt_Name.SetKey(character.getMainCharName());
        txt_Name.Fill = isOwned ? Color.White : shadowName;
        var touch = this.Get<HitArea>()!;
        (touch.Size, touch.Offset) = (new(size.X / 2, size.Y), new(0, size.Y / 2));
    }

    public void Clicked_Cha() => detailQuest.Click(GlobalDataManager.QuestEventData.ecDataCharacterDetail, () =>
    {
        var list = CharacterSceneManager.characterList!;
        var set = MasterData.instance.GetCharInfoDataCollection(character.setid);
        PopupManager.instance.Open<PopupCharacterDetail>().Init_2(list.list_Buddy, set, set.IndexOf(character));
    });
}
