using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Shows the newest error to testers. It comes by itself in their builds, and when three fingers rest on the screen.</summary>
public sealed class DebugPanel : Component
{
    const int Fingers = 3;
    const float HoldSeconds = 10;

    public SceneObject panel;
    public ZNLabel debugLabel;

    float held;

    public void showDebugPanel(bool show) => panel.Active = show;

    public void setDebugText(string text) => debugLabel.SetLiteral(text);

    public void clearDebugStr() => setDebugText("");

    /// <summary>Back to the title, with the panel closed.</summary>
    public void onDebugClose()
    {
        Purchaser.instance.ResetInitialize();
        showDebugPanel(false);
        SceneManager.instance.ChangeScene("Title");
    }

    protected override void OnFrame()
    {
        held = World.Input.Touches == Fingers ? held + World.Time.RealStep : 0;
        if (held < HoldSeconds)
            return;
        held = 0;
        showDebugPanel(true);
    }
}
