using Zuno.Engine;

namespace Zuno.Game;

/// <summary>How far a quest is: a bar with numbers, grey once it is finished.</summary>
readonly record struct QuestGauge(ProgressBar Bar, ZNLabel Count)
{
    static readonly Color openOutline = Color.Parse("780505FF"), doneOutline = Color.Parse("404040FF");

    public void Show(int value, int target, bool isDone)
    {
        Bar.Value = target > 0 ? (float)value / target : 1;
        var filling = Bar.Object.Find("Fill")!.Get<SpriteView>()!;
        filling.SpriteName = isDone ? "img_gauge_fg_03" : "img_gauge_fg_02";
        filling.Size = filling.Size with { Y = isDone ? 31 : 39 };
        Count.SetLiteral($"{value} / {target}");
        Count.Outline = isDone ? doneOutline : openOutline;
    }
}
