using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The chests of the five grades. One shows at a time.</summary>
public sealed class BoxModels : Component
{
    /// <param name="grade">From 0.</param>
    /// <param name="state">"Today_popup_on" while it waits for its keys, "Today_popup_on 0" when it opens.</param>
    public void Show(int grade, string state)
    {
        var boxes = Object.Find("Today_box")!;
        foreach (var box in boxes.Children)
            box.Active = box.Name == $"Today_box{grade + 1:D2}";
        boxes.Find($"Today_box{grade + 1:D2}")?.Get<Animator>()?.Play(state);
    }
}
