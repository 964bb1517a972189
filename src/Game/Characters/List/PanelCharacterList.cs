using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The friends' little theatre: the team on the stage, and below it all characters or the collection.</summary>
public sealed class PanelCharacterList : Component
{
    const string Greeting = "TODAY";

    static readonly Color chosenTab = new(0.9882f, 0.8588f, 0.2392f), otherTab = new(0.702f, 0.8235f, 0.9451f);

    public List<CharacterSlot> m_characterSlot;
    public FigureView skeleton_MyCha;
    public ZNLabel txt_TabMyBuddy, txt_TabBuddyList;
    public SpriteView img_TabMyBuddyBg, img_TabBuddyListBg;
    public BadgeEvent obj_BadgeSetEffect;
    public CharacterPage m_characters;
    public CollectionPage m_collections;

    readonly TapQuest collectionQuest = new("TAP_BTN_COLLECTION");
    CharacterTableType tableType;

    /// <summary>The owned characters by their codes.</summary>
    public Dictionary<string, CharacterData> list_Buddy { get; } = [];

    /// <summary>The sets of which the player has somebody, by their ids.</summary>
    public Dictionary<string, CollectionData> list_Collection { get; } = [];

    /// <summary>All characters in the order in which the list shows them.</summary>
    public List<CharInfoData> list_TargetBuddy => m_characters.list_TargetBuddy;

    /// <summary>Who is in the slots 1 to 3; null for an empty one, or one whose character isn't owned.</summary>
    public List<CharacterData?> Team => [.. TeamSlots.All().Select(list_Buddy.GetValueOrDefault)];

    /// <summary>Asks the server for everything again. The page of a character that is open follows.</summary>
    public void Reload() => this.Ask<ToC_mybuddyscene>(new ToS_mybuddyscene(), reply =>
    {
        Apply(reply);
        PopupManager.instance.FindOpenPopup<PopupPotionUse>()?.Follow(list_Buddy);
        PopupManager.instance.FindOpenPopup<PopupCharacterDetail>()?.Set_Info();
    });

    public void SetCharacterSlot()
    {
        for (var i = 0; i < m_characterSlot.Count; i++)
            SetCharacterSlot(i);
    }

    /// <param name="index">0 to 2.</param>
    public void SetCharacterSlot(int index) => m_characterSlot[index].Init(Team[index]);

    /// <summary>Tells whether a gift of the collection waits.</summary>
    public void Set_NewCollectingBadge() =>
        obj_BadgeSetEffect.Set_Badge(list_Collection.Values.Any(static set => set.IsReady) ? GoodsBadgeType.NEW : GoodsBadgeType.NONE);

    /// <summary>Shows the cells of the list again and ends the selection.</summary>
    public void Callback_UseCharacter() => m_characters.Refresh();

    public void Clicked_UnselectedCharacter() => m_characters.Clicked_UnselectedCharacter();

    /// <summary>Keeps the newer record of a character, and shows it wherever the character is.</summary>
    public void Update(CharacterData character)
    {
        NewCharacters.Look(character);
        list_Buddy[character.charCode] = character;
        m_characterSlot.Find(slot => slot.CharData?.charCode == character.charCode)?.SetLevel(character);
        m_characters.SortCharacterLevelList();
    }

    public void Clicked_TabMyBuddy() => Set_Tab(CharacterTableType.MyBuddy);

    public void Clicked_TabBuddyList()
    {
        if (tableType != CharacterTableType.BuddyList)
            collectionQuest.Click(GlobalDataManager.QuestEventData.ecDataCharacterCollection, () => Set_Tab(CharacterTableType.BuddyList));
    }

    public void Clicked_Gacha() => PopupGacha.Open();

    public void Clicked_Cha()
    {
        var code = $"C_{skeleton_MyCha.Character}01_001";
        skeleton_MyCha.Play(Greeting);
        SoundManager.instance.importCharacterSound(code);
        SoundManager.instance.playCharSound(code, Greeting);
    }

    public void Clicked_Tutorial() => TextureScroller.Open("TutorialType3/Character");

    /// <summary>Back to where the player came from. A stage leads to the scene that belongs to it.</summary>
    public void Clicked_Back()
    {
        var before = SceneManager.instance.prevSceneName;
        var target = before switch
        {
            "Ingame" => StageMode.Now.Scene,
            "" or "Snake" or "Title" => "Episode",
            _ => before,
        };
        SceneManager.instance.ChangeScene(target);
    }

    protected override void OnStarted()
    {
        tableType = Errand.Take<SeeCollection>() == null ? CharacterTableType.MyBuddy : CharacterTableType.BuddyList;
        SceneManager.instance.setLoadingPopupClose(static () =>
        {
            SoundManager.instance.importCharacterSceneSound();
            SoundManager.instance.PlayBGM("bgm_character");
        });
        PopupManager.instance.initPopupManager();
        PopupManager.instance.showTopPanel(false);
        PopupManager.instance.onEscapeAction = Clicked_Back;
        skeleton_MyCha.Character = Friends.Any();
        this.AskToOpen<ToC_mybuddyscene>(new ToS_mybuddyscene(), reply =>
        {
            Apply(reply);
            SceneManager.instance.closeLoadingPopup();
            Follow();
        });
    }

    void Apply(ToC_mybuddyscene reply)
    {
        list_Buddy.Clear();
        foreach (var character in reply.myBuddy ?? [])
        {
            NewCharacters.Recall(character);
            list_Buddy[character.charCode] = character;
        }
        list_Collection.Clear();
        foreach (var set in reply.collection ?? [])
        {
            set.updTime = World.Time.UnixNow;
            list_Collection[set.setId] = set;
        }
        Set_NewCollectingBadge();
        Set_Tab(tableType);
        SetCharacterSlot();
    }

    /// <summary>Goes on to where a quest or a tutorial leads.</summary>
    void Follow()
    {
        if (Errand.Take<PressCollection>() != null)
            Clicked_TabBuddyList();
        if (Errand.Take<GivePotions>() != null)
            m_characterSlot.Find(static slot => slot.IsPlaying)?.Clicked_Potion();
        PopupTutorialPlay.StartTuto();
    }

    void Set_Tab(CharacterTableType type)
    {
        tableType = type;
        var isCharacters = type == CharacterTableType.MyBuddy;
        m_characters.Object.Active = isCharacters;
        m_collections.Object.Active = !isCharacters;
        img_TabMyBuddyBg.SpriteName = isCharacters ? "tap_L_on" : "tap_L_off";
        img_TabBuddyListBg.SpriteName = isCharacters ? "tap_R_off" : "tap_R_on";
        txt_TabMyBuddy.Fill = isCharacters ? chosenTab : otherTab;
        txt_TabBuddyList.Fill = isCharacters ? otherTab : chosenTab;
        if (isCharacters)
            m_characters.Set_CharacterListData();
        else
            m_collections.Set_CollectionListData();
    }
}
