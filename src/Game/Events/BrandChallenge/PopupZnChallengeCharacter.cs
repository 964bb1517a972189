using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The points of the challenge bring a character to its next level.</summary>
public sealed class PopupZnChallengeCharacter : Popup
{
    const float CellScale = 0.9f;

    public CharacterFilter m_filter;
    public SortButtons m_2ndSort;
    public UITableView tb_Buddy;
    public ZNLabel m_charCountLabel, m_badgeLabel;
    public SceneObject m_levelUpBtnObj, m_levelUpDisableObj, m_badgeObj;

    Dictionary<string, CharacterData> list_Buddy = [];
    List<CharInfoData> list_TargetBuddy = [];
    Action<int>? m_levelUpCallBack;
    CharInfoData? m_charInfo;

    /// <summary>The chosen character as the player has it. While the list is without it, nobody is chosen.</summary>
    CharacterData? Chosen => m_charInfo != null && list_TargetBuddy.Contains(m_charInfo) ? list_Buddy.GetValueOrDefault(m_charInfo.charcode) : null;

    static bool HasPoints => BrandChallengeState.Now.znChallengeCurPoint >= MasterData.instance.Settings.Value("ZNC_LEVELUP_SCORE");

    /// <param name="levelUpCallBack">Gets the points that are left after each level.</param>
    public static void Ask(Action<int>? levelUpCallBack = null) => Send<ToC_mybuddyscene>(new ToS_mybuddyscene(),
        reply => PopupManager.instance.Open<PopupZnChallengeCharacter>().Init(reply, levelUpCallBack));

    public void Init(ToC_mybuddyscene reply, Action<int>? levelUpCallBack)
    {
        m_levelUpCallBack = levelUpCallBack;
        list_Buddy = (reply.myBuddy ?? []).ToDictionary(static character => character.charCode);
        Set_Tab();
    }

    public void UpdateCellForBuddy(int index, SceneObject cell)
    {
        var row = list_TargetBuddy[index];
        var item = cell.Get<CharacterItem>()!;
        cell.Scale = new(CellScale);
        item.Set_CallBack(CallBackSelectedCharacter);
        item.Set_CharacterInfo(index, row, list_Buddy.GetValueOrDefault(row.charcode), isLevelInfo: true);
        item.SetSelect(row == m_charInfo);
    }

    public void Clicked_LevelUp()
    {
        if (!HasPoints)
            Message.Tell("CH_ALERT_NO_POINT");
        else if (Chosen is { } character)
            this.Ask<ToC_znclevelup>(new ToS_znclevelup { charCode = character.charCode }, reply => ShowGrowth(reply.currentPoint, reply.myBuddy!));
    }

    protected override void OnCreated()
    {
        m_filter.Changed += Set_Tab;
        m_2ndSort.Changed += Set_Tab;
    }

    /// <summary>Shows the characters of the chosen type in the chosen order. By their grade, only those that the player has.</summary>
    void Set_Tab()
    {
        var isByGrade = m_2ndSort.Is("Grade");
        list_TargetBuddy = m_2ndSort.Sort_CharacterList(MasterData.instance.GetCharInfoDataList().Where(row => m_filter.Shows(row) && (!isByGrade || IsOwned(row))), list_Buddy);
        m_charCountLabel.SetLiteral($"{list_TargetBuddy.Count(IsOwned)}/{(isByGrade ? list_Buddy.Count : list_TargetBuddy.Count)}");
        tb_Buddy.SetCellCount(list_TargetBuddy.Count);
        tb_Buddy.SetFocusCellItemIndex(0);
        ShowChosen();
    }

    void CallBackSelectedCharacter(SceneObject cell)
    {
        var item = cell.Get<CharacterItem>()!;
        if (!item.IsOwn)
            return;
        m_charInfo = list_TargetBuddy[item.Index];
        foreach (var other in tb_Buddy.GetCellList())
            other.Get<CharacterItem>()!.SetSelect(other == cell);
        tb_Buddy.SetFocusCellItemIndex(item.Index, animate: true);
        ShowChosen();
    }

    /// <summary>Lets the chosen character grow, or tells why it can't.</summary>
    void ShowChosen()
    {
        var hindrance = Chosen switch
        {
            null => "",
            { } character when character.level >= character.LevelCap => character.HasBreaksLeft ? "CH_TXT_LVMAX_DESC_02" : "CH_TXT_LVMAX_DESC_01",
            _ => HasPoints ? null : "CH_ALERT_NO_POINT",
        };
        m_levelUpBtnObj.Active = hindrance == null;
        m_levelUpDisableObj.Active = hindrance != null;
        m_badgeObj.Active = !string.IsNullOrEmpty(hindrance);
        if (m_badgeObj.Active)
            m_badgeLabel.SetKey(hindrance!);
    }

    void ShowGrowth(int pointsLeft, CharacterData grown)
    {
        list_Buddy[grown.charCode] = grown;
        m_levelUpCallBack?.Invoke(pointsLeft);
        BrandChallengeState.Now.znChallengeCurPoint = pointsLeft;
        var page = PopupManager.instance.Open<PopupCharacterDetail>();
        page.Init(list_Buddy, m_charInfo!, CharDetailParentPopup.ZNCHALLENGE);
        page.SetLevelUpCallBack(character =>
        {
            tb_Buddy.UpdateCellItemAtIndex(list_TargetBuddy.IndexOf(m_charInfo!));
            ShowChosen();
        });
        page.ShowUseExpPotion();
    }

    bool IsOwned(CharInfoData row) => list_Buddy.ContainsKey(row.charcode);
}
