using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Plays the film that leads a new player from the first stage to the lobby. It can be skipped.</summary>
public sealed class IntroManager : Component
{
    const float FilmSeconds = 19;
    const float FadeSeconds = 0.3f;
    const string Music = "bgm_intro";
    const string Noises = "intro_movie_fx";

    InputGuard.Hold? backKey;

    /// <summary>Raised when the film is over or skipped, right before the lobby loads.</summary>
    public event Action? Ended;

    /// <summary>Shows the film; the back key does nothing until the lobby is there.</summary>
    public void PlayIntro()
    {
        backKey ??= PopupManager.instance.EscapeLock.Take();
        Object.Active = true;
        SoundManager.instance.PlayBGM(Music, repeat: false);
        SoundManager.instance.PlaySound(Noises);
        Invoke(nameof(OnIntroEnd), FilmSeconds);
    }

    public void Clicked_Skip()
    {
        if (!IsInvoking(nameof(OnIntroEnd)))
            return;
        CancelInvoke(nameof(OnIntroEnd));
        SoundManager.instance.StopBGM();
        SoundManager.instance.StopSound(Noises);
        StartRoutine(Skip());
    }

    public void OnIntroEnd()
    {
        Ended?.Invoke();
        backKey?.Dispose();
        SceneManager.instance.ChangeScene("Episode");
    }

    protected override void OnDestroyed() => backKey?.Dispose();

    IEnumerator<Wait> Skip()
    {
        using (PopupManager.instance.FrontGuard.Take())
            yield return Wait.Seconds(FadeSeconds);
        OnIntroEnd();
    }
}
