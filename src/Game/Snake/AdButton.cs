using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A button of the snake event that gives something for an ad. Until the next one it is grey and counts down.</summary>
public sealed class AdButton : Component
{
    public ZNButton button;
    public SpriteView watch;
    public SceneObject wait;
    public ZNLabel txt_Wait;
    /// <summary>Says that it costs nothing now.</summary>
    public SceneObject? free;

    /// <summary>The code of its ad, such as "AD_MG_COIN".</summary>
    public string Ad { get; set; } = "";

    public void SetAdBtn()
    {
        var seconds = SnakeState.Current.AdSeconds(Ad);
        var ready = seconds <= 0;
        button.IsEnabled = ready;
        watch.SpriteName = ready ? "img_btn_watch" : "img_btn_watch_BW";
        wait.Active = !ready;
        free?.Active = ready;
        button.Get<ScaleTween>()?.Enabled = ready;
        if (!ready)
            txt_Wait.CountDown(seconds, over: SetAdBtn);
    }

    protected override void OnShown() => SetAdBtn();
}
