using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The film between title and lobby, for players who haven't seen it there before.</summary>
static class TitleFilm
{
    const string Seen = "skipclicked";

    public static void Play()
    {
        var preferences = World.Current.Services.Preferences;
        SoundManager.instance.StopBGM();
        if (preferences.Has(Seen))
        {
            SceneManager.instance.ChangeScene("Episode");
            return;
        }
        var film = World.Current.Layouts.Load("intro/Intro")!.Instantiate(null).Get<IntroManager>()!;
        film.Ended += () => preferences.SetInt(Seen, 1);
        film.PlayIntro();
    }
}
