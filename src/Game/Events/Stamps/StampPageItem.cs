using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>A page of the book: its lines, the button that starts it, or the print of a full page.</summary>
public sealed class StampPageItem : Component
{
    const float LineHeight = 120, FirstLine = 40, LineX = -3;
    const float Pale = 0.5f;

    public SceneObject obj_List, obj_Start, obj_Complete;
    public SceneObject obj_StampLineItem;

    readonly List<StampLineItem> lines = [];

    public EventPageData? Data { get; private set; }

    /// <summary>The player fills this page.</summary>
    public bool IsSelected { get; private set; }

    public IReadOnlyList<StampLineItem> Lines => lines;

    public void SetInfo(EventPageData? page, bool isSelected, Dictionary<int, StampQuestData> quests)
    {
        (Data, IsSelected) = (page, isSelected);
        foreach (var line in lines)
            line.Object.Destroy();
        lines.Clear();
        foreach (var line in page?.lines ?? [])
        {
            var shown = obj_StampLineItem.Instantiate(obj_List).Get<StampLineItem>()!;
            shown.Object.Position = new(LineX, FirstLine - LineHeight * lines.Count);
            shown.Object.Active = true;
            shown.SetInfo(line, lines.Count, quests.GetValueOrDefault(line.csKey));
            lines.Add(shown);
        }
        ShowFull(page is { oldCompFlag: StampMark.Seen });
    }

    /// <summary>The lines give way to the print of a full page.</summary>
    public void Stamp()
    {
        Data!.oldCompFlag = StampMark.Seen;
        ShowFull(true);
        obj_Complete.RestartTweens();
    }

    public void Clicked_Start() => PopupManager.instance.FindPopup<PopupStampEvent>()?.Start(this);

    void ShowFull(bool isFull)
    {
        obj_Complete.Active = isFull;
        obj_List.Active = !isFull && Data != null;
        obj_List.Alpha = IsSelected ? 1 : Pale;
        obj_Start.Active = !isFull && !IsSelected;
    }
}
