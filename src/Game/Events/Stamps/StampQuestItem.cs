using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A place for a stamp: its number, the chosen look, or the print.</summary>
public sealed class StampQuestItem : Component
{
    internal const float StampSeconds = 0.15f;

    public SpriteView img_Number, img_Clear;
    public SceneObject obj_Select, obj_Clear, obj_Particle;

    public EventStampData? Data { get; private set; }

    public void SetInfo(EventStampData stamp)
    {
        Data = stamp;
        img_Number.SpriteName = $"img_stamp_{stamp.csNum}";
        obj_Particle.Active = false;
        Choose(false);
    }

    public void Choose(bool isChosen)
    {
        var isFull = Data!.oldCompFlag == StampMark.Seen;
        obj_Clear.Active = isFull;
        obj_Select.Active = isChosen && !isFull;
        img_Number.Object.Active = !isFull && !isChosen;
    }

    /// <summary>Comes down on the paper with a bang.</summary>
    public IEnumerator<Wait> Stamp()
    {
        Data!.oldCompFlag = StampMark.Seen;
        Choose(false);
        // The print begins larger than its place.
        Object.SetSiblingIndex(int.MaxValue);
        img_Clear.Object.RestartTweens();
        obj_Particle.Active = true;
        SoundManager.instance.PlaySound("event_bingo_stamp");
        yield return Wait.Seconds(StampSeconds);
    }

    public void Clicked_Stamp()
    {
        if (Data != null)
            PopupManager.instance.FindPopup<PopupStampEvent>()?.Select(this);
    }
}
