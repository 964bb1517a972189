using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>GIMO leads through the first cheer-up. Each screen on the way lets him go on:
/// <code>PopupCheerUpTuto.GoOn(after: "CU_MAIN", "CU_CHEERING", lastStep: Close);</code>
/// A group of the table is what he says at one screen. In the place of its last row he points at the button that leads on.</summary>
public sealed class PopupCheerUpTuto : Popup
{
    const string Over = "CU_END", Gift = "CU_REWARD";
    const int SkipTour = 1, TakeGift = 2;
    const float GiftSeconds = 0.5f;

    static readonly Vector2 handPlace = new(-25, -25);

    public SceneObject m_board, m_skipBtn, m_nextObj, m_hand, m_currencies;
    public TourSpeech m_normalBox, m_rewardBox, m_skipBox;

    /// <summary>Copies of the buttons that lead on, where those stand.</summary>
    public SceneObject m_cheerBtn, m_roundStartBtn, m_gameStartBtn, m_maskBtn, m_closeBtn;
    public ZNLabel m_roundLabel, m_roundCountLabel, m_entryLabel, m_maskCountLabel;
    public SpriteView m_rewardIcon;

    List<DBCheerUpTutorialData> m_tutoDataList = [];
    Action? lastStep, skipped;
    string m_group = "";
    int m_step;
    bool m_isClickedReward, giftFailed;

    bool OffersGift => m_group == Gift && m_step == 0;

    /// <summary>Goes on with the tour at a screen that the player has just reached.</summary>
    /// <param name="after">The group that must have been the last one; otherwise nothing happens.</param>
    /// <param name="lastStep">What the button that GIMO points at does.</param>
    /// <param name="skipped">Runs instead when the player wants no tour.</param>
    public static bool GoOn(string after, string group, Action lastStep, Action? skipped = null)
    {
        if (CheerUpState.Now.m_cheerUpTutoGroup != after)
            return false;
        PopupManager.instance.Open<PopupCheerUpTuto>().StartTuto(group, lastStep, skipped);
        return true;
    }

    /// <summary>The tour goes on in its stage, before the clock runs. Null when there is none.</summary>
    public static Wait? ExplainStage()
    {
        var isHeard = false;
        return GoOn(after: "CU_START", "CU_INGAME", GoOnPlaying, GoOnPlaying) ? Wait.Until(() => isHeard) : null;

        void GoOnPlaying() => isHeard = true;
    }

    /// <summary>The tour is complete.</summary>
    public static void End() => CheerUpState.Now.m_cheerUpTutoGroup = Over;

    public void StartTuto(string group, Action lastStep, Action? skipped)
    {
        HoldBackKey();
        CheerUpState.Now.m_cheerUpTutoGroup = m_group = group;
        (this.lastStep, this.skipped) = (lastStep, skipped);
        m_isClickedReward = giftFailed = false;
        m_tutoDataList = MasterData.instance.GetCheerUpTutoData(group);
        foreach (var copy in (ReadOnlySpan<SceneObject>)[m_cheerBtn, m_roundStartBtn, m_gameStartBtn, m_maskBtn, m_closeBtn, m_hand, m_currencies])
            copy.Active = false;
        SetStep(0);
    }

    /// <summary>A touch anywhere shows the whole text, the next one goes on.</summary>
    public void Clicked_NextStep()
    {
        var box = OffersGift ? m_rewardBox : m_normalBox;
        if (box.IsTyping)
            box.Finish();
        else if (!OffersGift || giftFailed)
            SetStep(m_step + 1);
    }

    public void Clicked_Skip()
    {
        HideBoxes();
        m_board.Active = m_skipBtn.Active = false;
        var question = MasterData.instance.GetCheerUpTutoData("CU_SKIP")[0];
        m_skipBox.Say(question.stringkey, question.img);
    }

    public void Clicked_SkipCancel() => SetStep(m_step);

    public void Clicked_SkipOk() => this.Ask<ToC_cheeruptutorial>(new ToS_cheeruptutorial { step = SkipTour }, _ =>
    {
        End();
        Close(skipped);
    });

    /// <summary>The gift flies to its counter. If it can't be had now, nobody has to wait for it.</summary>
    public void Clicked_Reward()
    {
        if (m_isClickedReward)
            return;
        m_isClickedReward = true;
        this.Ask<ToC_cheeruptutorial>(new ToS_cheeruptutorial { step = TakeGift }, reply =>
        {
            m_currencies.Active = true;
            PopupManager.instance.panelUITop!.ShowFlyingIcon(reply.reward!.rewardType, m_rewardIcon.Object.WorldPosition,
                () => Invoke(nameof(InvokeRewardFlyingIcon), GiftSeconds));
        }, onFailure: () => (m_isClickedReward, giftFailed) = (false, true));
    }

    public void InvokeRewardFlyingIcon()
    {
        m_currencies.Active = m_isClickedReward = false;
        SetStep(m_step + 1);
    }

    public void Clicked_LastStep() => Close(lastStep);

    void SetStep(int step)
    {
        m_step = step;
        HideBoxes();
        m_board.Active = true;
        if (step >= m_tutoDataList.Count - 1)
        {
            m_skipBtn.Active = m_tutoDataList is [.., { skip: 1 }];
            SetLastStep();
            return;
        }
        var row = m_tutoDataList[step];
        m_skipBtn.Active = row.skip == 1;
        (OffersGift ? m_rewardBox : m_normalBox).Say(row.stringkey, row.img, () => m_nextObj.Active = m_group != Gift);
    }

    void HideBoxes() => m_normalBox.Object.Active = m_rewardBox.Object.Active = m_skipBox.Object.Active = m_nextObj.Active = false;

    /// <summary>Points at the button that leads on. In a stage there is none: play goes on by itself.</summary>
    void SetLastStep()
    {
        if (CopyOf(m_group) is not { } copy)
        {
            Clicked_LastStep();
            return;
        }
        copy.Active = m_hand.Active = true;
        m_hand.Position = copy.Position + handPlace;
        if (PanelCheerUpMain.peekInstance?.CheerSceneData is not { } scene)
            return;
        var settings = MasterData.instance.Settings;
        m_roundLabel.SetKey("CU_COM_ROUND", scene.roundNo);
        m_roundCountLabel.SetLiteral($"{scene.roundNo}/{CheerTeam.Rounds}");
        m_maskCountLabel.SetLiteral($"{scene.mask}/{settings.Value("CU_MASK_MAX")}");
        if (settings.Numbered("CU_ENTER_COST_", scene.roundNo).CostCount is > 0 and var hearts)
            m_entryLabel.SetLiteral($"{hearts}");
        else
            m_entryLabel.SetKey("SHOP_FREE");
    }

    SceneObject? CopyOf(string group)
    {
        switch (group)
        {
            case "CU_MAIN": return m_cheerBtn;
            case "CU_ROUND": return m_roundStartBtn;
            case "CU_START": return m_gameStartBtn;
            case "CU_BTN_MASK": return m_maskBtn;
            case "CU_CHEERING": return Close(235, 418);
            case "CU_RESULT": return Close(217, 390);
            case "CU_MASK": return Close(217, 238);
            default: return null;
        }

        // The close buttons of the screens stand in different places.
        SceneObject Close(float x, float y)
        {
            m_closeBtn.Position = new(x, y);
            return m_closeBtn;
        }
    }
}
