using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Tells which link of the label beside it was clicked; the hit area beside it takes the touches.</summary>
public sealed class LabelClick : Component
{
    /// <summary>Gets the address of the link, or null beside one.</summary>
    public Action<string?>? onclick { get; set; }

    protected override void OnCreated() => this.Get<HitArea>()?.Clicked += () => onclick?.Invoke(this.Get<Label>()?.LinkAt(World.Input.Position));
}
