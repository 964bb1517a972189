using System.Numerics;
using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A friend explains something new, in bubbles beside a moving picture. What the lesson is about stands out meanwhile.</summary>
public sealed class TutorType2 : Popup
{
    static readonly Dictionary<string, string> speakers = new()
    {
        ["A"] = "tutorial_nibbet",
        ["B"] = "tutorial_pumo",
        ["C"] = "tutorial_kavu",
        ["D"] = "tutorial_woble",
        ["E"] = "tutorial_dramp",
        ["F"] = "tutorial_fizzo",
        ["G"] = "tutorial_qz",
    };

    public SceneObject dimmed, bottomAnchor, centerAnchor, topAnchor, left, right, nextIndicator;

    readonly Queue<(TutorialData Lesson, Action<string, bool> Highlight)> tutorials = [];
    readonly Queue<ShowingData> bubbles = [];
    readonly List<int> heard = [];
    SpeechBubble speech = null!;
    SceneObject? animObject;
    int gifNumber;
    Action? clickAction, onTutorialStepEndAction, onTutorialEndAction;

    /// <summary>The bubbles of a lesson.</summary>
    internal static List<ShowingData> Read(TutorialData lesson) => ShowingData.Read(MasterData.instance.getString(lesson.tutorcode) ?? "");

    /// <summary>Begins these lessons, behind those that are under way.</summary>
    public void Teach(List<TutorialData> lessons, Action<string, bool> highlight)
    {
        var isFree = tutorials.Count == 0;
        foreach (var lesson in lessons)
            tutorials.Enqueue((lesson, highlight));
        if (isFree)
            setupTutorialData();
    }

    /// <summary>Runs at each tap that leads on.</summary>
    public void setClickAction(Action action) => clickAction += action;

    /// <summary>Runs after each lesson.</summary>
    public void setTutorialStepEndAction(Action action) => onTutorialStepEndAction += action;

    /// <summary>Runs when everything was told and the popup is gone.</summary>
    public void setTutorialEndAction(Action action) => onTutorialEndAction += action;

    public Wait waitForTutorEnd() => Wait.Until(() => !Object.Active);

    /// <summary>A tap shows the whole text, the next one leads on.</summary>
    public void onClick()
    {
        if (speech.IsTyping)
        {
            speech.Finish();
            return;
        }
        clickAction?.Invoke();
        if (bubbles.Count > 0)
            setPopupType(bubbles.Dequeue());
        else
            EndLesson();
    }

    public override void onPopupOpen(object? openParam)
    {
        HoldBackKey();
        // A tap on what stands out leads on too.
        GOHelper.setLayerRecursive(Object, RenderLayer.Front + 1);
        dimmed.Layer = RenderLayer.PopupLayer;
    }

    public override void onPopupClose(bool byBackKey)
    {
        if (tutorials.TryPeek(out var open))
            open.Highlight(open.Lesson.hilightobject, false);
        tutorials.Clear();
        bubbles.Clear();
        heard.Clear();
        UIManager.instance.DelayOperation(0, onTutorialEndAction);
        clickAction = onTutorialStepEndAction = onTutorialEndAction = null;
    }

    protected override void OnCreated() => speech = new(this, nextIndicator);

    void setupTutorialData()
    {
        var (lesson, highlight) = tutorials.Peek();
        foreach (var bubble in Read(lesson))
            bubbles.Enqueue(bubble);
        highlight(lesson.hilightobject, true);
        // The board stays light while a lesson tells about its blocks.
        dimmed.Active = lesson.hilightobject != "" || lesson.appeartype is nameof(Type2AppearType.SUCCESS_OPEN) or nameof(Type2AppearType.FAIL_OPEN);
        setPopupType(bubbles.Dequeue());
    }

    void EndLesson()
    {
        onTutorialStepEndAction?.Invoke();
        var (lesson, highlight) = tutorials.Dequeue();
        highlight(lesson.hilightobject, false);
        heard.Add(lesson.tutornumber);
        if (tutorials.Count > 0)
        {
            setupTutorialData();
            return;
        }
        TutorialManager.showCompleteTutorials.AddRange(heard.Except(TutorialManager.showCompleteTutorials));
        Close();
    }

    void setPopupType(ShowingData bubble)
    {
        var isLeft = bubble.characterStr == "A";
        (left.Active, right.Active) = (isLeft, !isLeft);
        var side = isLeft ? left : right;
        if (AnchorOf(bubble.showPosition) is { } anchor && side.Parent != anchor)
            side.SetParent(anchor);
        side.Position = Vector2.Zero;
        var speaker = side.Find("Char")!.Get<SpriteView>()!;
        speaker.SpriteName = speakers.GetValueOrDefault(bubble.characterStr, "");
        Animate(bubble.gifNumber, side.Parent!.Find("AnimAnchor")!);
        speech.Write(bubble.text.Replace("{0}", $"{TutorialManager.missionCount}"), side.Find("TextBG")!, isLeft);
    }

    SceneObject? AnchorOf(Type2Position place) => place switch
    {
        Type2Position.bottom => bottomAnchor,
        Type2Position.center => centerAnchor,
        Type2Position.top => topAnchor,
        _ => null,
    };

    /// <summary>One that runs already goes on.</summary>
    void Animate(int number, SceneObject anchor)
    {
        if (animObject.Alive() && gifNumber == number && animObject.Parent == anchor)
            return;
        animObject?.Destroy();
        gifNumber = number;
        animObject = World.Layouts.Load($"TutorialType2/{number}") is { } picture ? Put(picture, anchor) : null;
    }
}
