using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>When play begins, a friend explains an item and gives one for free. Its button stands out until the player presses it.</summary>
static class ItemLesson
{
    const string Hand = "Hand";

    public static IEnumerator<Wait> Teach(GameManager manager)
    {
        var stage = manager.stage;
        yield return Wait.Until(() => stage.gameState == GameState.GS_PLAY);
        if (TutorialManager.showTutorialPopup(Type2AppearType.AFTER_START, manager.highlightObj) is not { } lesson)
            yield break;
        yield return lesson.waitForTutorEnd();
        var items = manager.World.FindActive<BottomUI>()!.btns.FindAll(static item => TutorialManager.existHighlightObject(Type2AppearType.AFTER_START, item.Code));
        if (items.Count == 0)
        {
            stage.pausing.AllowInput();
            yield break;
        }
        stage.drawing.ResetDraw();
        stage.drawing.inputStatus = IN_STAT.BLOCK;
        Show(manager, items, true);
        // Another item or a pause ends it too.
        yield return Wait.Until(() => stage.drawing.inputStatus != IN_STAT.BLOCK || stage.gameState != GameState.GS_PLAY);
        Show(manager, items, false);
    }

    static void Show(GameManager manager, List<ItemButton> items, bool isShown)
    {
        manager.dimmed.setDimmedMode(isShown);
        foreach (var item in items)
        {
            if (isShown)
                PointAt(item.Object);
            else
                item.Object.Find(Hand)?.Destroy();
            manager.dimmed.setFrontLayer(item.Object, isShown);
        }
    }

    /// <summary>The hand comes from above: the item bar lies at the lower edge.</summary>
    static void PointAt(SceneObject item)
    {
        var hand = World.Current.Layouts.Load($"tutorial/{Hand}")!.Instantiate(item);
        (hand.Position, hand.Scale) = (new(12, 28), new(1, -1));
    }
}
