using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The result of a won stage: marks, score and gains, and the way on.</summary>
public sealed class ClearUI : Component, IStagePart
{
    const float CharacterSize = 0.5f;
    const int CharacterOrder = 16;
    const float MarksDelaySeconds = 1, MarkSeconds = 0.3f;
    const float ClearSoundDelaySeconds = 0.25f, ScoreSeconds = 0.6f;

    const float LineHeight = 62, CloseLineHeight = 52, BoardEdges = 64;
    const int UsualLines = 3;

    /// <summary>Without decorations below, friend and results stand in the middle of the room.</summary>
    const float FreeRoom = 90;

    /// <summary>Without marks and a score, the friend takes their place.</summary>
    const float PlainRoom = 187, BigFriend = 1.6f, BigWord = 1.25f, BigGround = 1.5f;

    static readonly Vector2 middle = new(0, 92), aboveFriend = new(0, 572), lightBehindFriend = new(157, -210);

    /// <summary>The title makes room for the top bar.</summary>
    const float RibbonShift = 78;

    public SceneObject obj_Shown, characterPos, obj_Marks, obj_Results, obj_Word;
    public List<SpriteView> list_Point;
    public SpriteView img_Ground, img_Ribbon, imgBoard, img_ThirdLineIcon;
    public GridLayout grid_Lines;
    public SceneObject obj_Score, obj_Reward, obj_ThirdLine, obj_decoLine, obj_BestScore, obj_ChaBonus, obj_SkillBonus;
    public ZNLabel txt_StageNum, txt_ScoreNum, txt_ChaBonusScoreNum, txt_RewardNum, txt_SkillBonusRewardNum, txt_ThirdLineTitle, txt_ThirdLineNum, txt_Next;
    public ZNButton btn_Retry, btn_Next;
    public ClearUIDeco m_clearUIDeco;

    readonly ClickGuard clicks = new();
    Stage stage = null!;

    static StageMode Mode => StageMode.Now;

    public void SetUp(Stage stage) => this.stage = stage;

    public void ClearEndCommonUI(ClearOutcome outcome)
    {
        obj_Shown.Active = true;
        Invoke(nameof(playClearFx), ClearSoundDelaySeconds);
        var character = GOHelper.InstantiateCharacter(GlobalDataManager.UserData.userCharCode, characterPos, Vector2.Zero, new(CharacterSize), CharacterOrder);
        GOHelper.setCharacterAnimation(character, "JOY", loop: true, applySound: true);
        setScore(outcome.Score);
        setChaBonusScore();
        setCoinPoint(outcome.Coins);
        setSkillBonusCoin();
        setBtnStyle();
        setStageNum();
        SetBoardThirdLine(outcome.NewDecorations);
        SetDecoList();
        Arrange();
        StartRoutine(Cor_SetStar(outcome.Marks));
    }

    public void playClearFx() => SoundManager.instance.PlaySound("game_clear_fx");

    public void Clicked_TryAgain() => clicks.Answer(() => StageExits.StartAgain(opened: () =>
    {
        clicks.Release();
        obj_Shown.Active = false;
        PopupManager.instance.panelUITop?.setPanelTopType(PanelTopType.NORMAL);
    }, closed: static () => StageExits.Leave()));

    public void Clicked_NextStage() => clicks.Answer(() =>
    {
        AfterPlay.Now.GoesOn = true;
        StageExits.Leave();
    });

    public void Clicked_Close() => clicks.Answer(static () => StageExits.Leave());

    /// <summary>False when the result isn't on show.</summary>
    public bool BackKey()
    {
        if (!obj_Shown.Active)
            return false;
        if (!GuidedTour.IsOn)
            Clicked_Close();
        return true;
    }

    protected override void OnCreated() => GOHelper.setLayerRecursive(Object, DimmedLayers.LiftedLayer + 1);

    void setStageNum() => (Mode.ClearTitle ?? Mode.PauseTitle)().Show(txt_StageNum);

    /// <summary>Stages of the map bring deco points, so it shows what they buy.</summary>
    void SetDecoList()
    {
        if (!Mode.IsNormal)
            return;
        m_clearUIDeco.Init(GoToRoom);
        PopupManager.instance.initPopupManager();
        PopupManager.instance.showTopPanel(true);
        PopupManager.instance.panelUITop?.setPanelTopType(PanelTopType.STAGE_CLEAR);
        img_Ribbon.Object.Position += new Vector2(RibbonShift, 0);
        img_Ribbon.Size -= new Vector2(RibbonShift, 0);
    }

    void setScore(int score)
    {
        obj_Score.Active = Mode.Marks != ClearMarks.None;
        obj_BestScore.Active = PlayState.Now.bestScore < score;
        Object.Count(0, 1, ScoreSeconds, share => txt_ScoreNum.SetLiteral(StringHelper.toMonetaryString((long)(score * (double)share))));
    }

    void setChaBonusScore()
    {
        obj_ChaBonus.Active = stage.statistics.GetPreCharacterSkillRatio > 0;
        txt_ChaBonusScoreNum.SetKey("INGAME_CLEAR_PT_BONUS", StringHelper.Format("{0:N1}", stage.statistics.GetPreCharacterSkillRatio));
    }

    void setCoinPoint(int coins) => txt_RewardNum.SetLiteral($"x{StringHelper.toMonetaryString(coins)}");

    void setSkillBonusCoin()
    {
        obj_SkillBonus.Active = stage.skills.ClearCoinPercent > 0;
        txt_SkillBonusRewardNum.SetKey("INGAME_CLEAR_SK_BONUS", StringHelper.Format("{0:N1}", stage.skills.ClearCoinPercent));
    }

    /// <summary>What the play was for, or else what was found in it.</summary>
    void SetBoardThirdLine(bool newDecorations)
    {
        obj_decoLine.Active = newDecorations;
        var prize = Mode.Prize() ?? Finding();
        obj_ThirdLine.Active = prize != null;
        prize?.Show(txt_ThirdLineTitle, txt_ThirdLineNum, img_ThirdLineIcon);
    }

    /// <summary>Keys, unless churros were found.</summary>
    Prize? Finding()
    {
        var (statistics, churros) = (stage.statistics, stage.statistics.TotalGainChurrosCount);
        return GlobalDataManager.keyBlockGen && churros == 0
            ? new("RESULT_CLEAR_STAGEBONUS", Mode.IsRun ? RunState.Now.waveMysteryBox : statistics.GainKeyBoxCount, "icon_key")
            : stage.drops.MakesChurros ? ChurrosEvent.Found(churros) : null;
    }

    void setBtnStyle()
    {
        var isQuest = Mode.IsNormal && PlayState.Now.isGameStartFromSpecialQuest;
        btn_Retry.Object.Active = Mode.AgainAfterClear != AgainButton.Hidden;
        btn_Retry.IsEnabled = Mode is { AgainAfterClear: AgainButton.Offered, IsOver: false };
        if (!btn_Retry.Object.Active)
            btn_Next.Object.Position = btn_Next.Object.Position with { X = 0 };
        btn_Next.IsEnabled = !isQuest;
        txt_Next.SetKey(Mode.HasNext() && !Mode.IsOver ? Mode.NextCaption : Mode.LeaveCaption);
    }

    /// <summary>The board is as high as its lines; its upper edge stays.</summary>
    void Arrange()
    {
        var lines = grid_Lines.Object.Children.Count(static line => line.Active);
        var height = lines > UsualLines ? CloseLineHeight : LineHeight;
        var lower = imgBoard.Size.Y - BoardEdges - lines * height;
        imgBoard.Size -= new Vector2(0, lower);
        imgBoard.Object.Position += new Vector2(0, lower / 2);
        grid_Lines.Cell = new(0, height);
        grid_Lines.Reposition();
        if (Mode.Marks == ClearMarks.None)
        {
            (img_Ground.Object.Position, img_Ground.Object.Scale) = (lightBehindFriend, new(BigGround));
            (characterPos.Position, characterPos.Scale) = (middle, new(BigFriend));
            (obj_Word.Position, obj_Word.Scale) = (aboveFriend, new(BigWord));
            obj_Results.Position -= new Vector2(0, PlainRoom);
        }
        else if (!m_clearUIDeco.Object.Active)
        {
            obj_Results.Position -= new Vector2(0, FreeRoom);
        }
    }

    /// <summary>The marks come one after the other; a guided play goes on behind the last.</summary>
    IEnumerator<Wait> Cor_SetStar(int count)
    {
        obj_Marks.Active = Mode.Marks != ClearMarks.None;
        foreach (var mark in list_Point)
        {
            mark.Object.Active = false;
            if (Mode.CountsLikes)
                mark.Sprite = World.Resources.FindSprite("uicommon", "icon_like");
        }
        using var guard = !GuidedTour.IsOn ? null : PopupManager.instance.FrontGuard.Take();
        yield return Wait.Seconds(MarksDelaySeconds);
        for (var i = 0; i < Math.Min(count, list_Point.Count); i++)
        {
            SoundManager.instance.PlaySound($"game_mission_clear_{i + 1:D2}");
            list_Point[i].Object.Active = true;
            obj_Shown.Get<Animator>()!.Play("Shake");
            yield return Wait.Seconds(MarkSeconds);
        }
        guard?.Dispose();
        PopupTutorialPlay.StartTuto();
    }

    void GoToRoom(int roomId) => clicks.Answer(() => RoomVisit.Go(roomId));
}
