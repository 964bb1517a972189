using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A friend leads a new player through the lobby and its scenes: says something, and points at what to press. Everything else is dark meanwhile.</summary>
public sealed class PopupTutorialPlay : Popup
{
    /// <summary>A control is pointed at when it has stood still for so long. One that doesn't come in time is passed over.</summary>
    const float RestSeconds = 0.2f, PatienceSeconds = 3;

    const float OpeningDelaySeconds = 0.2f, OpeningSeconds = 4.6f, RetrySeconds = 1;

    public SceneObject m_stepObj, m_dimmedObj;
    public Button m_stepBtn;
    public TourSpeaker m_textBoxObj;
    public TourHand m_pointer;
    public TourPresents m_presents;

    SceneObject? control;
    bool isEnded;
    string lostAt = "";

    static string Scene => SceneManager.instance.GetRunningSceneName();

    /// <summary>Something that the player has won without the tour is looked at first.</summary>
    static bool IsInterrupted => PopupManager.instance.FindOpenPopup<PopupCommonReward>() != null
        && GuidedTour.Step.Control?.StartsWith(nameof(PopupCommonReward), StringComparison.Ordinal) != true;

    /// <summary>Goes on with the tour when it waits in this scene.</summary>
    public static void StartTuto()
    {
        if (GuidedTour.Arrive(Scene))
            PopupManager.instance.Open<PopupTutorialPlay>();
    }

    /// <summary>A tap shows the whole text; the next one leads on, unless there is something to press.</summary>
    public void Clicked_Step()
    {
        if (!m_textBoxObj.Finish() && control == null)
            isEnded = true;
    }

    public override void onPopupOpen(object? openParam)
    {
        lostAt = "";
        Clear();
        // What is pressed lies between them and the dark.
        GOHelper.setLayerRecursive(m_textBoxObj.Object, RenderLayer.Front + 1);
        GOHelper.setLayerRecursive(m_pointer.m_handObj, RenderLayer.Front + 1);
        StartRoutine(Lead());
    }

    protected override void OnCreated()
    {
        World.Input.AfterClick += NoteClick;
        SceneManager.instance.Leaving += StepAside;
    }

    /// <summary>A message can be answered at any time.</summary>
    protected override void OnFrame() => m_stepBtn.Object.Active = !IsInterrupted && !Message.IsOpen;

    protected override void OnDestroyed()
    {
        World.Input.AfterClick -= NoteClick;
        SceneManager.peekInstance?.Leaving -= StepAside;
    }

    void NoteClick(Button button)
    {
        for (var at = button.Object; at != null && control != null; at = at.Parent)
            isEnded |= at == control;
    }

    IEnumerator<Wait> Lead()
    {
        while (GuidedTour.Row is { } row)
        {
            var (step, isHere) = (GuidedTour.Step, GuidedTour.Step.Scene == Scene);
            GuidedTour.TrimLobby();
            if (!isHere && Scene != TourStep.Lobby)
                break;
            if (IsInterrupted)
                Hide();
            yield return Wait.Until(static () => !IsInterrupted);
            if (GuidedTour.IsCheckpoint(row))
                yield return Wait.Run(Report(row));
            if (isHere)
                yield return Wait.Run(Play(row, step));
            if (isHere && step.LeadsTo != null && lostAt != row.tutokey)
            {
                // The way on was refused: it is tried once more from the lobby.
                lostAt = row.tutokey;
                GuidedTour.Arrive(Scene);
                continue;
            }
            GuidedTour.GoOn();
        }
        GuidedTour.TrimLobby();
        Close();
    }

    /// <summary>Tells the server how far the player has come, however often it takes, and hands out what it gives.</summary>
    IEnumerator<Wait> Report(DBTutorialPlayData row)
    {
        m_textBoxObj.Object.Active = false;
        if (row.rewardtype != "")
            GuidedTour.AwaitGift(row);
        ToC_tutorialfirst? reply = null;
        for (var isRefused = false; reply == null; isRefused = false)
        {
            this.Ask<ToC_tutorialfirst>(new ToS_tutorialfirst { tutorialIndex = row.tutoindex }, arrived => reply = arrived, onFailure: () => isRefused = true);
            yield return Wait.Until(() => reply != null || isRefused && !Message.IsOpen);
            if (isRefused)
                yield return Wait.Seconds(RetrySeconds);
        }
        if (reply.myBuddy is { } friend)
            PopupGacha.Welcome(friend);
        m_presents.Take(reply.rewards ?? []);
    }

    IEnumerator<Wait> Play(DBTutorialPlayData row, TourStep step)
    {
        if (step.Control != null)
        {
            yield return Wait.Run(Await(step));
            if (control == null)
                yield break;
        }
        var own = m_stepObj.Find(row.tutokey);
        if (own == null && control == null && row.stringkey == "")
        {
            Hide();
            yield break;
        }
        own?.Active = true;
        if (own != null && own.GetBelow<Button>() == null)
        {
            m_dimmedObj.Active = true;
            yield return Wait.Run(Open());
        }
        else
        {
            control = own?.GetBelow<Button>()!.Object ?? control;
            isEnded = false;
            while (!IsDone(step))
            {
                m_dimmedObj.Active = !step.IsLight;
                m_pointer.Point(control, step.Beside);
                m_textBoxObj.Say(row.stringkey, control, step.SpeechHeight);
                yield return Wait.Until(() => IsDone(step) || Message.IsOpen || IsReplaced(step));
                if (IsDone(step))
                    break;
                // A message is answered first, such as that of a lost connection.
                Hide();
                yield return Wait.Until(() => !IsBusy(step));
                if (!IsReplaced(step))
                    continue;
                control = null;
                yield return Wait.Run(Play(row, step));
                yield break;
            }
        }
        own?.Active = false;
        // The next step follows in the dark, unless something of the game itself was pressed.
        if (own == null && control != null)
            Hide();
        m_pointer.Rest();
        control = null;
    }

    bool IsDone(TourStep step) =>
        isEnded && step.LeadsTo == null || control is { ActiveInHierarchy: false } && !SceneManager.instance.b_SceneLoading;

    /// <summary>The list around the control was drawn anew, as when new quests come.</summary>
    bool IsReplaced(TourStep step) => step.LeadsTo == null && control is { Destroyed: true };

    /// <summary>Waits until the control is there and rests. Behind the dark nothing has moved.</summary>
    IEnumerator<Wait> Await(TourStep step)
    {
        var place = m_dimmedObj.Active ? step.Find()?.WorldPosition : null;
        for (var waited = 0f; waited < PatienceSeconds;)
        {
            var (found, isBusy) = (step.Find(), IsBusy(step));
            if (!isBusy && found != null && found.WorldPosition == place)
            {
                control = step.IsNeeded() ? found : null;
                yield break;
            }
            Hide();
            place = found?.WorldPosition;
            waited += isBusy ? 0 : RestSeconds;
            yield return Wait.Seconds(RestSeconds);
        }
    }

    /// <summary>A part of the lobby opens.</summary>
    static IEnumerator<Wait> Open()
    {
        yield return Wait.Seconds(OpeningDelaySeconds);
        SoundManager.instance.PlaySound("tutorial_menu");
        yield return Wait.Seconds(OpeningSeconds);
    }

    void Clear()
    {
        Hide();
        control = null;
    }

    void Hide()
    {
        m_pointer.Rest();
        m_textBoxObj.Object.Active = m_dimmedObj.Active = false;
    }

    /// <summary>Nobody talks in front of the loading screen.</summary>
    void StepAside(string from, string to) => Hide();

    /// <summary>Something else comes first: an answer, a message, a lesson about the stage, the pictures of what opens.</summary>
    static bool IsBusy(TourStep step) => NetworkManager.instance.sendPacketCount > 0 || Message.IsOpen || PopupManager.instance.loading != null
        || PopupManager.instance.FindOpenPopup<TutorType2>() != null || PopupManager.instance.openPopups.Any(World.Current.Drawing.IsComing) || step.IsBusy();
}
