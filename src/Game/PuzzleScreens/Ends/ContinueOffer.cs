using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Offers to go on after the turns ran out or the board was full, and tells what would be lost.</summary>
public sealed class ContinueOffer : Component
{
    const float CharacterSize = 0.4f;
    const int CharacterOrder = 16;
    const int Speeches = 9;
    const float RunSeconds = 0.6f;

    static readonly Vector2 outside = new(-420, -560), runnersPlace = new(-238, -560);

    /// <summary>In the scene of the second chance the buttons lie lower: a second tap in haste refuses nothing.</summary>
    static readonly Vector2 lowerButtons = new(0, -176);

    public SceneObject obj_Offer, characterPos, obj_Mission, motionSpeech, obj_Bubble, obj_Wave, waveCharacterpos, obj_Buttons, btn_No, btn_TryAgain;
    public SpriteView img_MissionIcon, img_HelpItemIcon, img_Lost;
    public ZNLabel txt_Title, txt_Speech, txt_MissionCurrent, txt_MissionGoal, txt_HelpItemName, txt_HelpItemDesc, txt_MotionSpeech, txt_WaveContinueComment;
    public ContinueButton continueButton;
    public FigureView goodjob;

    FigureView? fail_CHA;

    /// <summary>The player has refused once, and may still change his mind.</summary>
    public bool IsSecondChance => obj_Wave.Active;

    /// <summary>The product that the offer sells.</summary>
    public static string ProductOf(EndReason reason) => reason == EndReason.NoRoom ? "IT_KINGHAM" : "IT_ADDTURN_5";

    public void Show(Stage stage, EndReason reason)
    {
        Object.Active = obj_Offer.Active = true;
        obj_Wave.Active = false;
        obj_Buttons.Position = Vector2.Zero;
        btn_TryAgain.Active = StageMode.Now.AfterRefusal == Refusal.TryAgain;
        btn_No.Active = !btn_TryAgain.Active;
        var item = reason == EndReason.NoRoom ? "HAM" : "5";
        img_HelpItemIcon.SpriteName = reason == EndReason.NoRoom ? "item_icon_kinghammer" : "item_icon_turn_1";
        txt_HelpItemName.SetKey($"ITEM_RESULT_{item}_TITLE");
        txt_HelpItemDesc.SetKey($"ITEM_RESULT_{item}_DESC");
        setMission(stage);
        SetCharacter(characterPos);
        SetBottomMotionCharacter();
        SetMotionSpeech(stage);
        SetPrice(ProductOf(reason));
    }

    /// <summary>The character stands alone and asks once more.</summary>
    public void ShowSecondChance()
    {
        obj_Offer.Active = false;
        obj_Wave.Active = true;
        obj_Buttons.Position = lowerButtons;
        txt_WaveContinueComment.SetKey($"WE_FAIL_SPEECH_{World.LooksRandom.Next(1, Speeches + 1):D3}");
        SetCharacter(waveCharacterpos);
    }

    void setMission(Stage stage)
    {
        var statistics = stage.statistics;
        img_MissionIcon.SpriteName = MissionUI.getGoalSpriteName(stage.goal);
        txt_MissionCurrent.SetLiteral(StringHelper.toMonetaryString(statistics.MissionCurCount));
        txt_MissionGoal.SetLiteral($"/{StringHelper.toMonetaryString(statistics.MissionGoalCount)}");
        // Nobody who has hardly begun was close.
        var missing = Math.Max(1, statistics.MissionGoalCount - statistics.MissionCurCount);
        var isClose = missing <= statistics.MissionGoalCount / 2;
        txt_Title.SetKey(isClose ? "PLAY_SO_CLOSE" : "PLAY_GO_ON");
        txt_Speech.SetKey(isClose ? "PLAY_MISSING" : "PLAY_MUCH_MISSING", StringHelper.toMonetaryString(missing));
    }

    void SetCharacter(SceneObject place)
    {
        fail_CHA?.Object.Destroy();
        fail_CHA = GOHelper.InstantiateCharacter(GlobalDataManager.UserData.userCharCode, place, Vector2.Zero, new(CharacterSize), CharacterOrder);
        GOHelper.setCharacterAnimation(fail_CHA, "FAIL", loop: true, applySound: true);
    }

    /// <summary>A comeback player's continue costs nothing on the newest stage.</summary>
    void SetPrice(string product)
    {
        var mode = StageMode.Now;
        var user = GlobalDataManager.UserData;
        var data = MasterData.instance;
        PlayState.Now.maxContinueCount = mode.MostContinues ?? PlayState.Now.maxContinueCount;
        if (mode.HasFreeContinue && !PlayState.Now.isGameStartFromSpecialQuest && PlayState.Now.freeContinueBuffTime >= 1 && user.userCurStage == user.userMaxStage)
            continueButton.ShowFree();
        else
            continueButton.Show(mode.ContinuePrice ?? data.GetEnablePrice(product), data.GetSaleValue(product), PlayState.Now.maxContinueCount);
    }

    /// <summary>NIBBET runs in …</summary>
    void SetBottomMotionCharacter()
    {
        SoundManager.instance.PlaySound("game_ct_run");
        motionSpeech.Active = true;
        StartRoutine(Cor_Run());
    }

    /// <summary>… and counts what the player would lose.</summary>
    void SetMotionSpeech(Stage stage)
    {
        var (keys, churros) = (stage.statistics.GainKeyBoxCount, stage.statistics.TotalGainChurrosCount);
        var losesChurros = stage.drops.MakesChurros && churros > 0;
        obj_Bubble.Active = losesChurros || GlobalDataManager.keyBlockGen && keys > 0;
        txt_MotionSpeech.SetKey(losesChurros ? "FC_CHURROS_BLOCKNOTI" : "TODAYS_ZN_KEYNOTI", losesChurros ? churros : keys);
        img_Lost.Sprite = losesChurros ? World.Resources.FindSprite("churrosmain", "icon_churros_s") : World.Resources.FindSprite("kit", "key");
    }

    IEnumerator<Wait> Cor_Run()
    {
        goodjob.Object.Position = outside;
        goodjob.Play("WALK", loop: true);
        yield return goodjob.Object.MoveTo(runnersPlace, RunSeconds);
        goodjob.Play("FAIL", loop: true);
    }
}
