using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Puts a character into one of the three places of the team.</summary>
public sealed class PopupCharacterSelect : Popup
{
    const string SlotName = "OBJ_CharacterSlot";

    public List<CharacterSlot> m_charSlot;
    public CharacterSummary m_summary;

    CharacterData m_selectCharData = new();
    /// <summary>A place is chosen: a second tap must not put the character into another one too.</summary>
    bool isChosen;

    /// <param name="selectCharData">Who is to join the team.</param>
    /// <param name="charSlotDataList">The team in the order of its slots, null for an empty one.</param>
    public void Init(CharacterData selectCharData, IReadOnlyList<CharacterData?> charSlotDataList)
    {
        m_selectCharData = selectCharData;
        isChosen = false;
        if (MasterData.instance.GetCharInfoData(selectCharData.charCode) is { } row)
            m_summary.Show(row);
        for (var i = 0; i < m_charSlot.Count; i++)
        {
            m_charSlot[i].Init(charSlotDataList[i]);
            m_charSlot[i].m_potionBtnObj.Active = false;
        }
    }

    /// <param name="btnName">The name of the slot, which ends with its number.</param>
    public void Clicked_Select(string btnName)
    {
        if (isChosen)
            return;
        isChosen = true;
        var slot = int.Parse(btnName.Replace(SlotName, ""));
        if (m_charSlot[slot - 1].IsPlaying)
            Send<ToC_buddyinuse>(new ToS_buddyinuse { charCode = m_selectCharData.charCode }, reply => Relieve(slot, reply.myBuddy), onFailure: () => isChosen = false);
        else
            Place(slot);
    }

    public override void onPopupClose(bool byBackKey) => CharacterSceneManager.characterList?.Callback_UseCharacter();

    /// <summary>The new character plays from now on, in the place of the one that played.</summary>
    void Relieve(int slot, CharacterData? playing)
    {
        var code = playing?.charCode ?? m_selectCharData.charCode;
        if (CharacterSceneManager.characterList?.list_Buddy.GetValueOrDefault(code) is { } chosen)
            NewCharacters.Look(chosen);
        TeamSlots.Playing = GlobalDataManager.UserData.userCharCode = code;
        Place(slot);
    }

    void Place(int slot)
    {
        TeamSlots.Set(slot, m_selectCharData.charCode);
        CharacterSceneManager.characterList?.SetCharacterSlot(slot - 1);
        Close();
    }
}
