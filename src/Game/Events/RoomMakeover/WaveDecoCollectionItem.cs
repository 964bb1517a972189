using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A collection that can help with the room makeover: its characters, what it adds, and how far it is to more.</summary>
public sealed class WaveDecoCollectionItem : Component
{
    static readonly Color busy = Color.Parse("#8E7BB8");

    public ZNLabel txt_Name, txt_Level, txt_Use, txt_Effect, txt_Value, txt_Next, txt_NextCaption, txt_NextValue;
    public StarLevel stars;
    public SceneObject tr_Characters, obj_Chosen, obj_Check, obj_Use, obj_Next;
    public ProgressBar m_slider;

    WaveDecoCollection collection = new();
    List<CharInfoData> members = [];

    static MasterData Data => MasterData.instance;

    PopupWaveDecoCollection Popup => Object.GetAbove<PopupWaveDecoCollection>()!;

    /// <param name="isChosen">It is in the slot of this tab.</param>
    /// <param name="isInUse">It is in the other slot.</param>
    public void Init(WaveDecoCollectionTab tab, WaveDecoCollection collection, bool isChosen, bool isInUse)
    {
        this.collection = collection;
        var set = Data.getSetEffectData(collection.setId)!;
        members = Data.GetCharInfoDataCollection(collection.setId);
        var most = members.Sum(static member => Data.getMaxLv(member.tier, Data.GetCharGradeData(member.tier)?.limitcount ?? 0));
        txt_Name.SetKey(set.stringkey);
        stars.SetStarLevel(set.tier);
        txt_Level.SetLiteral($"[ffff00]Lv.{collection.totalLevel}[-] / {most}");
        obj_Chosen.Active = obj_Check.Active = isChosen;
        obj_Use.Active = isInUse;
        txt_Use.SetKey(tab == WaveDecoCollectionTab.TURN ? "WED_EFFECT_TURN_ACTIVEPT" : "WED_EFFECT_TURN_USE");
        GroupPhoto.Arrange(tr_Characters, members, (place, member) =>
        {
            var picture = place.Find("IMG_CHA")!.Get<SpriteView>()!;
            GOHelper.SetCharacterIcon(picture, member.tier, member.charcode);
            picture.Size = GroupPhoto.SizeOf(member);
            picture.Color = isInUse ? busy : Color.White;
        });
        SetGaugePoint(tab, set.tier);
    }

    public void Clicked_Check() => Popup.Choose(collection);

    /// <param name="number">Counts from 1.</param>
    public void Clicked_CharDetail(int number) => Popup.ShowCharacter(collection, members[number - 1]);

    void SetGaugePoint(WaveDecoCollectionTab tab, int tier)
    {
        var caption = tab == WaveDecoCollectionTab.TURN ? "WED_TAB_TURN" : "WED_TAB_POINT";
        txt_Effect.SetKey(caption);
        txt_NextCaption.SetKey(caption);
        var bonuses = Data.waveDecoCollectionData.Values.ToList();
        var place = CollectionBonus.Of(collection) is { } bonus ? bonuses.IndexOf(bonus) : -1;
        txt_Value.SetLiteral($"+{ValueOf(place)}");
        txt_NextValue.SetLiteral($"+{ValueOf(place + 1)}");
        obj_Next.Active = place + 1 < bonuses.Count;
        if (!obj_Next.Active || place < 0)
        {
            txt_Next.SetKey("WED_EFFECT_COM");
            m_slider.Value = 1;
            return;
        }
        var (before, highest) = (place == 0 ? 0 : bonuses[place - 1].HighestLevel(tier), bonuses[place].HighestLevel(tier));
        txt_Next.SetKey("WED_EFFECT_NEXT", highest - collection.totalLevel + 1);
        m_slider.Value = (collection.totalLevel - before) / (float)(highest - before);

        string ValueOf(int index) => bonuses.ElementAtOrDefault(index) is not { } row ? "0" : tab == WaveDecoCollectionTab.TURN ? $"{row.eff_turn}" : row.eff_activept;
    }
}
