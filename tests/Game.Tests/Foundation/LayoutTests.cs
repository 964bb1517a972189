using System.Text.RegularExpressions;
using Zuno.Engine;

namespace Zuno.Game.Tests;

/// <summary>Every layout must open in every language, with all its pictures and fields, and with room for its texts.</summary>
public class LayoutTests
{
    const string Folder = "layouts/";

    /// <summary>A text that its room makes smaller than this share can't be read comfortably.</summary>
    const float LeastShare = 0.6f;

    // Korean and Japanese letters are larger and begin at nine tenths; one line may shrink by a fifth.
    const float LeastShareInTurn = 0.71f;

    /// <summary>A layout, a label in it, and the keys of its texts.</summary>
    static readonly (string Layout, string Label, string Keys)[] takingTurns =
    [
        ("popup/PopupGameStart", "TXT_Mission", "^POP_INGAMEGOAL_STR_"),
        ("popup/PopupGameStart", "TXT_Booster", "^BS_[A-Z]+_DESC$"),
        ("popup/PopupGacha", "TXT_Skill", "^(PLAY|START|CLEAR|ATTENDANCE|TB)_.*_DESC$"),
        ("popup/PopupGacha", "TXT_SkillAfter", "^(PLAY|START|CLEAR|ATTENDANCE|TB)_.*_DESC$"),
        ("popup/PopupLoading", "Text", "^TIP_(COMMON|CHARACTER|INGAME)_"),
        ("ingame/MissionPopup", "TXT_Desc", "^POP_INTOGAME_STR_[A-Z_]+$"),
        ("ingame/BottomItemTipUI", "TXT_Name", "^IT_[A-Z]+_NM$"),
        ("ingame/BottomItemTipUI", "TXT_Desc", "^PLAY_USE_IT_"),
        ("ingame/FailUI", "TXT_Speech", "^WE_FAIL_SPEECH_"),
        ("ingame/FailUI", "TXT_HelpItemName", "^ITEM_RESULT_.*_TITLE$"),
        ("ingame/FailUI", "TXT_HelpItemDesc", "^ITEM_RESULT_.*_DESC$"),
        ("lobby/BubbleManager", "TXT_Normal", "^(TALK|GO|STAGE_RWD)_([A-Z]+_)?[QZ][A-Z]_[0-9]+$"),
        ("lobby/BubbleManager", "TXT_Reward", "^GIFT_([A-Z]+_)?[QZ][A-Z]_[0-9]+$"),
        ("room/RoomItem", "TXT_Text", "^ROOM_SPEECH_"),
        ("scene/CheerUp", "TXT_Speech", "^CU_SPEECH_(WIN|DRAW|FAIL)_"),
        ("scene/Snake", "TXT_Ouch", "^MG_SPEECH_FAIL_"),
        ("popup/PopupMiniGameSnakeEvent", "TXT_EventDesc", "^MG_SPEECH_(RANK|GET|GIFT)_"),
        ("popup/PopupZnPassOpenPremium", "TXT_Speech", "^ZNPASS_SPEECH_"),
        ("popup/PopupCommonReward", "TXT_Title", "_RWD_TITLE$|^MM_GIFT_TITLE_"),
        ("item/QuestItem", "TXT_Desc", "^QUEST_DO_"),
        ("item/MenuQuestItem", "TXT_Desc", "^QUEST_DO_"),
        ("popup/PopupStampEvent", "TXT_Quest", "^(TASK|TAP|CS)_"),
        ("item/GiftBoxItem", "TXT_Desc", "^MT_"),
        ("item/MenuShopPackageItem", "TXT_Title", "^PG_.*_NM$"),
        ("popup/PopupCharacterDetail", "TXT_Name", "^C_"),
        ("ingame/ClearFailScreen", "TXT_CharName", "^C_"),
        ("item/RewardSlot", "TXT_Name", "^(C|HEART_INFIN|COM_TICKET|EXP_POTION|deco)_|^(BS|IT)_[A-Z]+_NM$"),
        ("item/ComicsSagaItem", "TXT_Title", "^SE_COMICS_.*_NM$"),
        ("item/ComicsSagaItem", "TXT_Desc", "^SE_COMICS_.*_DESC$"),
        ("item/CheerUpRewardItem", "TXT_Name", "^CU_LEAGUE_GRADE_NUM_"),
        ("popup/PopupCharacterDetail", "TXT_Skill", "^(PLAY|START|CLEAR|ATTENDANCE|TB)_.*_DESC$"),
        ("popup/PopupBuyItem", "TXT_Desc", "^(BS|IT|EV)_[A-Z]+_DESC$"),
        ("item/CollectionItem", "TXT_EffectDesc", "^PRODUCE_"),
        ("item/AllCollectionItem", "TXT_Desc", "^PRODUCE_"),
    ];

    /// <summary>These have windows and bubbles that grow with them.</summary>
    static readonly (string Layout, string Label, string Keys)[] growing =
    [
        ("popup/PopupSystem", "TXT_Desc", "(^|_)(ALERT|CONFIRM|ERROR)_|^POP_.*_STR_"),
        ("tutorial/HostSpeech", "text", "^TUTORIAL_TYPE1_"),
        ("popup/TutorType2", "text", "^TUTORIAL_TYPE2_"),
    ];

    public static TheoryData<Localizer.Locale> Languages => [.. Enum.GetValues<Localizer.Locale>().Where(locale => locale != Localizer.Locale.localMax)];

    [Theory]
    [MemberData(nameof(Languages))]
    public void EveryLayoutOpens(Localizer.Locale language)
    {
        using var game = new OpenGame(language);
        var problems = new List<string>();
        Log.Received += (level, text, _) =>
        {
            if (level != LogLevel.Info)
                problems.Add(text);
        };
        var files = game.World.Resources.FilesIn(Folder).Where(file => file.EndsWith(".xml") && !file.EndsWith("/styles.xml")).ToList();
        Assert.NotEmpty(files);
        foreach (var file in files)
        {
            var name = file[Folder.Length..^".xml".Length];
            var before = problems.Count;
            try
            {
                var opened = Show(game.World.Layouts.Load(name)!);
                problems.AddRange(opened.GetAllBelow<Label>().SelectMany(ProblemsOf));
                opened.Destroy();
                game.World.EndFrame();
            }
            catch (LayoutException error)
            {
                problems.Add(error.Message);
            }
            for (var i = before; i < problems.Count; i++)
                problems[i] = $"{name}: {problems[i]}";
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>Texts that take turns in a label: each must fit without getting much smaller.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void TextsThatTakeTurnsFit(Localizer.Locale language)
    {
        using var game = new OpenGame(language);
        var problems = new List<string>();
        foreach (var (layout, name, keys) in takingTurns)
        {
            var opened = Show(game.World.Layouts.Load(layout)!);
            var label = opened.FindBelow(name)!.Get<ZNLabel>()!;
            var texts = MasterData.instance.stringTable.Keys.Where(key => Regex.IsMatch(key, keys)).ToList();
            Assert.NotEmpty(texts);
            foreach (var key in texts)
            {
                label.SetKey(key, 100, 100, 100);
                if (label.PrintedSize < LeastShareInTurn * label.FontSize || label.PrintedArea.Height > label.Size.Y + 4)
                    problems.Add($"{layout} {name}: {key} has size {label.PrintedSize:0} in place of {label.FontSize:0}, {label.PrintedArea.Height:0} high in {label.Size.Y:0}: {label.Printed}");
                if (label.TornWords > 0)
                    problems.Add($"{layout} {name}: {key} tears {label.TornWords} words: {label.Printed}");
            }
            opened.Destroy();
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void MessagesAndLessonsTearNoWord(Localizer.Locale language)
    {
        using var game = new OpenGame(language);
        var torn = new List<string>();
        foreach (var (layout, name, keys) in growing)
        {
            var label = Show(game.World.Layouts.Load(layout)!).FindBelow(name)!.Get<ZNLabel>()!;
            label.Overflow = TextOverflow.ResizeHeight;
            foreach (var key in MasterData.instance.stringTable.Keys.Where(key => Regex.IsMatch(key, keys)))
            {
                label.SetKey(key, 100, 100, 100);
                foreach (var bubble in ShowingData.Read(label.Printed))
                {
                    label.SetLiteral(bubble.text);
                    if (label.TornWords > 0)
                        torn.Add($"{layout}: {key} tears {label.TornWords} words: {label.Printed}");
                }
            }
        }
        Assert.True(torn.Count == 0, string.Join('\n', torn));
    }

    /// <summary>With all that code would only show at times.</summary>
    static SceneObject Show(SceneObject template)
    {
        var opened = template.Instantiate(null);
        ShowAll(opened);
        return opened;
    }

    static void ShowAll(SceneObject shown)
    {
        shown.Active = true;
        foreach (var child in shown.Children.ToArray())
            ShowAll(child);
    }

    internal static IEnumerable<string> ProblemsOf(Label label)
    {
        if (label.Printed.Contains("no string in table"))
            yield return $"'{label.Object}' shows '{label.Printed}'";
        if (label.Printed != "" && label.Overflow == TextOverflow.Shrink && label.PrintedSize < LeastShare * label.FontSize)
            yield return $"'{label.Object}' has no room for '{label.Printed}': size {label.PrintedSize:0} in place of {label.FontSize:0}";
        if (label.TornWords > 0)
            yield return $"'{label.Object}' tears {label.TornWords} words: '{label.Printed}'";
    }
}
