using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Where FIZZO shoots. A skin brings a figure that moves, or the pictures of a film.</summary>
public sealed class BubbleBooth : Component
{
    const float RestingPictureSeconds = 0.2f, ShotPictureSeconds = 0.3f;

    SceneObject? box;
    Animator? figure;
    Routine? resting;
    string atlas = "";
    BundlePath skin;

    /// <summary>Otherwise a film shows what the shot has hit.</summary>
    public bool HasFigure => figure != null;

    public void Show(string eventCode)
    {
        var settings = MasterData.instance.Settings;
        if (atlas != settings.EventText(eventCode, "ZG_ATLAS"))
        {
            atlas = settings.EventText(eventCode, "ZG_ATLAS");
            // A film has sounds of its own.
            SoundManager.instance.importFizzoGunSound(atlas);
            skin = BubbleBlasterEvent.Skin(eventCode, "main");
            box?.Destroy();
            box = World.Layouts.Load($"{skin.Asset}/Item_FizzoMainBox")!.Instantiate(Object);
            PopupStack.Join(box);
            figure = settings.FindEventText(eventCode, "ZG_SCREEN_TYPE") == "skeleton" ? box.Find("FizzoSkeleton")?.Get<Animator>() : null;
        }
        Rest();
    }

    public IEnumerator<Wait> Shoot(bool isBigHit)
    {
        resting?.Stop();
        if (figure != null)
        {
            SoundManager.instance.PlaySound(isBigHit ? "event_fizzogun_02" : "event_fizzogun_01");
            figure.Play(isBigHit ? "ACTION02" : "ACTION01");
            yield return figure.End;
        }
        else
        {
            SoundManager.instance.PlaySound($"event_{atlas}_click");
            yield return Wait.Run(ShowPictures("screen_shoot_", ShotPictureSeconds));
        }
        Rest();
    }

    void Rest()
    {
        if (figure != null)
            figure.Play("IDLE");
        else
            this.Restart(ref resting, ShowPictures("screen_main_", RestingPictureSeconds, loops: true));
    }

    IEnumerator<Wait> ShowPictures(string nameStart, float seconds, bool loops = false)
    {
        var screen = box!.Find("IMG_Bg")!.Get<SpriteView>()!;
        GOHelper.changeAtlas(screen, skin.Bundle, skin.Asset, skin.Local);
        List<string> pictures = [.. (screen.Atlas?.Sprites ?? []).Select(static picture => picture.Name)
            .Where(name => name.StartsWith(nameStart, StringComparison.Ordinal)).Order(StringComparer.Ordinal)];
        do
        {
            foreach (var picture in pictures)
            {
                screen.SpriteName = picture;
                yield return Wait.Seconds(seconds);
            }
        }
        while (loops && pictures.Count > 0);
    }
}
