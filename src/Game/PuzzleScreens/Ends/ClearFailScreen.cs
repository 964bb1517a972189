using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Puzzle;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The banner of a won or lost play. A click leads on; a lost one passes by itself, too.</summary>
public sealed class ClearFailScreen : Component
{
    const float CharacterSize = 0.6f, FailCharacterSize = 0.8f;
    const int CharacterOrder = 21;
    const float BarDelaySeconds = 0.5f, BarSeconds = 0.6f, ClearMusicDelaySeconds = 2;
    const float FailDelaySeconds = 1.5f, NoSpaceDelaySeconds = 0.5f, FailSeconds = 4;

    /// <summary>How long the host says that the stage is clear.</summary>
    const float HostSeconds = 1.4f;

    const string Disbelief = "game_fail_zero";

    /// <summary>They end with the banner.</summary>
    static readonly string[] sounds =
        [Disbelief, "fanfare_mission_clear", "vc_ui_mission_clear", "game_mission_clear_firework", "fanfare_levelup", "vc_ui_level_up", "buddy_lvup"];

    static readonly Vector2 characterPlace = new(0, -155);

    public SceneObject clearScreen, failScreen, btn_Next;
    public SceneObject fail_NoTurn, fail_NoSpace;
    public SceneObject characterPos, failCharacterPos, obj_ExpUp, obj_ScoreUp, eff_LvUp;
    public SceneObject obj_max, img_MaxLock;
    public ZNLabel txt_Max;
    public SpriteView img_TextComment;
    public LevelBar levelBar;
    public ZNLabel txt_CharName, txt_Tier, txt_ExpUpAmount, txt_Before, txt_After, txt_LevelUpDesc;

    FigureView? character;
    Action? onClickAction;

    public bool IsShown => clearScreen.Active || failScreen.Active;

    public void onClick()
    {
        SoundManager.instance.PlaySound("tap");
        GoOn();
    }

    public void GoOn()
    {
        foreach (var sound in sounds)
            SoundManager.instance.StopSound(sound);
        var next = onClickAction;
        Hide();
        next?.Invoke();
    }

    /// <param name="buddy">The character with what it learned; null shows no level.</param>
    public void showClearScreen(CharacterData buddy, Action clicked)
    {
        Show(clearScreen, clicked);
        // The fanfare has a key and a pace of its own.
        SoundManager.instance.StopBGM();
        SoundManager.instance.PlaySound("fanfare_mission_clear");
        Invoke(nameof(PlayClearBGM), ClearMusicDelaySeconds);
        setCharacter(buddy);
        setLevelExp(buddy);
        StartRoutine(ExpBarAnimation(buddy));
    }

    public void PlayClearBGM() => SoundManager.instance.PlayBGM("bgm_clear", ignoreSameName: true);

    public void showFailScreen(EndReason reason, Action clicked)
    {
        Show(failScreen, clicked);
        Invoke(nameof(GoOn), FailSeconds);
        fail_NoTurn.Active = reason != EndReason.NoRoom;
        fail_NoSpace.Active = false;
        if (reason == EndReason.NoRoom)
            StartRoutine(ProcessNoSpace("text_nospace"));
        else
            StartRoutine(CreateNoturn_Vidazud());
    }

    /// <summary>A timed stage only waits until there is room again.</summary>
    public void ShowNoSpaceTeamBattle()
    {
        failScreen.Active = true;
        fail_NoTurn.Active = fail_NoSpace.Active = false;
        StartRoutine(ProcessNoSpace("text_nospaceteambattle"));
    }

    /// <summary>Explains why the character learns nothing more for now.</summary>
    public void Clicked_Max() => Message.Tell("CHAR_MAX_TIP");

    public void Hide()
    {
        StopRoutines();
        CancelInvoke(nameof(PlayClearBGM));
        CancelInvoke(nameof(GoOn));
        onClickAction = null;
        if (failScreen.Active && !fail_NoTurn.Active)
            LiftBoard(false);
        foreach (var shown in (ReadOnlySpan<SceneObject>)[clearScreen, failScreen, fail_NoTurn, fail_NoSpace, btn_Next, obj_max])
            shown.Active = false;
        character?.Object.Destroy();
        character = null;
    }

    protected override void OnCreated()
    {
        GOHelper.setLayerRecursive(Object, DimmedLayers.LiftedLayer + 1);
        (levelBar.SecondsForWhole, levelBar.ShowsCap) = (BarSeconds, false);
    }

    void Show(SceneObject screen, Action clicked)
    {
        Hide();
        screen.Active = btn_Next.Active = true;
        onClickAction = clicked;
    }

    /// <summary>VEZZO can't believe it either.</summary>
    IEnumerator<Wait> CreateNoturn_Vidazud()
    {
        SoundManager.instance.PlaySound(Disbelief, delay: 1.7f);
        character = Stand("C_VZ01_001", failCharacterPos, Vector2.Zero, FailCharacterSize);
        yield return Wait.Seconds(FailDelaySeconds);
        character.Play("FAIL", loop: true);
    }

    IEnumerator<Wait> ProcessNoSpace(string words)
    {
        GameManager.instance?.dimmed.setDimmedMode(true);
        yield return Wait.Seconds(NoSpaceDelaySeconds);
        SoundManager.instance.PlaySound("game_fail_block_drop");
        fail_NoSpace.Active = true;
        img_TextComment.Atlas = World.Resources.FindAtlas($"ingametext_{Localizer.instance.getCurrentLocale()}");
        img_TextComment.SpriteName = words;
        LiftBoard(true);
    }

    /// <summary>Only the free cells and the piece that doesn't fit stay bright.</summary>
    void LiftBoard(bool up)
    {
        if (GameManager.instance is not { } manager || World.FindActive<CellMarks>() is not { } marks)
            return;
        manager.dimmed.setDimmedMode(up);
        marks.NoRoomHelp(up);
        manager.dimmed.setFrontLayer(marks.Object, up);
        manager.dimmed.setFrontLayer(World.FindActive<BlockUI>()!.obj_NextBlock, up);
    }

    void setCharacter(CharacterData buddy)
    {
        character = Stand(GlobalDataManager.UserData.userCharCode, characterPos, characterPlace, CharacterSize);
        GOHelper.setCharacterAnimation(character, "CLEAR", loop: true, applySound: true);
        txt_CharName.SetKey(buddy.charCode);
        txt_Tier.SetLiteral($"{buddy.tierNo}");
    }

    /// <summary>What the character knew before this play, and what it has learned in it.</summary>
    void setLevelExp(CharacterData buddy)
    {
        obj_ScoreUp.Active = eff_LvUp.Active = txt_LevelUpDesc.Object.Active = false;
        obj_ExpUp.Active = buddy.exp > buddy.prevExp;
        txt_ExpUpAmount.SetLiteral($"+{buddy.exp - buddy.prevExp}");
        levelBar.Show(buddy.tierNo, buddy.breakCount, buddy.prevExp);
        ShowLimit(buddy, buddy.prevExp);
    }

    IEnumerator<Wait> ExpBarAnimation(CharacterData buddy)
    {
        var hostEnds = World.Time.Now + HostSeconds;
        yield return Wait.Seconds(BarDelaySeconds);
        var before = GOHelper.GetShownLevel(buddy.prevExp, buddy.tierNo);
        yield return Wait.Run(levelBar.Rise(buddy, level =>
        {
            GOHelper.PlayLevelUp(hostDelay: (float)(hostEnds - World.Time.Now));
            eff_LvUp.Active = txt_LevelUpDesc.Object.Active = obj_ScoreUp.Active = true;
            txt_Before.SetLiteral(Bonus(buddy.tierNo, before));
            txt_After.SetLiteral(Bonus(buddy.tierNo, level));
        }, guard: false, lvUpSound: false));
        ShowLimit(buddy, buddy.exp);
    }

    /// <summary>Marks a character that has reached its highest level, for good or until its limit is broken.</summary>
    void ShowLimit(CharacterData buddy, int experience)
    {
        var data = MasterData.instance;
        var level = GOHelper.GetShownLevel(experience, buddy.tierNo);
        var isWhole = level >= data.getMaxLv(buddy.tierNo, data.GetCharGradeData(buddy.tierNo)?.limitcount ?? 0);
        obj_max.Active = isWhole || level > data.getMaxLv(buddy.tierNo, buddy.breakCount);
        img_MaxLock.Active = !isWhole;
        txt_Max.Object.Active = isWhole;
    }

    FigureView Stand(string code, SceneObject parent, Vector2 place, float size) =>
        GOHelper.InstantiateCharacter(code, parent, place, new(size), CharacterOrder);

    static string Bonus(int tier, int level) => StringHelper.Format("+{0:F1}%", PopupGameStart.computeSkillScoreBonus(tier, level));
}
