using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Stands in for an ad: a few seconds with the friends, and the reward for those who stay. Closed early, it brings nothing.</summary>
public sealed class PopupAd : Popup
{
    const int AdSeconds = 5;

    public ProgressBar bar_Time;
    public ZNLabel txt_Time;
    public ZNButton btn_Take;

    Action? onWatched, onClosed;

    public void Play(Action watched, Action? closed)
    {
        (onWatched, onClosed) = (watched, closed);
        SoundManager.instance.pauseBGM(true);
        btn_Take.IsEnabled = false;
        StartRoutine(Cor_Count());
    }

    public void Clicked_Take() => Close();

    protected override void OnHidden()
    {
        base.OnHidden();
        SoundManager.peekInstance?.pauseBGM(false);
        // Who stayed to the end is paid, however the window closes.
        var ended = btn_Take.IsEnabled ? onWatched : onClosed;
        onWatched = onClosed = null;
        ended?.Invoke();
    }

    IEnumerator<Wait> Cor_Count()
    {
        var start = World.Time.RealNow;
        for (var left = AdSeconds; left > 0; left--)
        {
            txt_Time.SetKey("PLAY_AD_WAIT", left);
            var next = start + AdSeconds - left + 1;
            while (World.Time.RealNow < next)
            {
                bar_Time.Value = (float)(World.Time.RealNow - start) / AdSeconds;
                yield return Wait.NextFrame;
            }
        }
        bar_Time.Value = 1;
        txt_Time.SetKey("PLAY_AD_DONE");
        btn_Take.IsEnabled = true;
    }
}
