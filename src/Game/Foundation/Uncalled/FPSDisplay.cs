using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Writes the duration of a frame into the upper left corner. A tool for developers: put it on any object.</summary>
public sealed class FPSDisplay : Component
{
    const float Smoothing = 0.1f;
    const float Height = 24;

    float deltaTime;
    Label? label;

    protected override void OnCreated()
    {
        var text = new SceneObject(nameof(FPSDisplay), Object) { Layer = RenderLayer.Front };
        label = text.Add(new Label { Size = new(Letterbox.Screen.Width, Height), FontSize = 22, Align = TextAlign.Left, Fill = new(0, 0, 0.5f, 1) });
    }

    protected override void OnFrame()
    {
        deltaTime += (World.Time.RealStep - deltaTime) * Smoothing;
        label!.Printed = StringHelper.Format("{0:0.0} ms ({1:0.} fps)", deltaTime * 1000, 1 / deltaTime);
        label.Object.WorldPosition = new(0, Letterbox.Screen.Top - Height / 2);
    }
}
