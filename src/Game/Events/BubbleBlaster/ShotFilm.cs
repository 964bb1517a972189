using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The screen darkens after a shot, and a big hit shows its pictures. A tap skips them.</summary>
public sealed class ShotFilm : Component
{
    const float DarkeningSeconds = 0.4f, PictureSeconds = 1, ChangeSeconds = 0.5f;
    const float MusicVolume = 0.3f;

    static readonly Color dark = Color.Parse("#2E1647FF"), clear = Color.Parse("#2E164700");

    public SpriteView obj_ResultDim, img_Result;

    Routine? showing;

    /// <param name="pictures">Of the big hit; <see cref="BundlePath.None"/> for any other.</param>
    public IEnumerator<Wait> Play(BundlePath pictures)
    {
        Object.Active = true;
        this.Restart(ref showing, Show(pictures));
        yield return Wait.End(showing);
        Object.Active = false;
    }

    public void Clicked_ResultSkip() => showing?.Stop();

    IEnumerator<Wait> Show(BundlePath pictures)
    {
        var sounds = SoundManager.instance;
        var volume = sounds.GetBGMVolume();
        var scene = $"event_{pictures.Asset.Replace("result", "")}_scene";
        using var guard = this.HoldBackKey();
        img_Result.Object.Active = false;
        obj_ResultDim.Color = clear;
        try
        {
            yield return obj_ResultDim.ColorTo(dark, DarkeningSeconds);
            if (pictures == BundlePath.None)
                yield break;
            sounds.SetBGMVolume(MusicVolume);
            sounds.PlaySound(scene);
            GOHelper.changeAtlas(img_Result, pictures.Bundle, pictures.Asset, pictures.Local);
            foreach (var picture in (img_Result.Atlas?.Sprites ?? []).OrderBy(static picture => picture.Name, StringComparer.Ordinal))
            {
                img_Result.SpriteName = picture.Name;
                img_Result.Object.Active = true;
                yield return obj_ResultDim.ColorTo(clear, DarkeningSeconds);
                yield return Wait.Seconds(PictureSeconds);
                obj_ResultDim.ColorTo(dark, DarkeningSeconds);
                yield return Wait.Seconds(ChangeSeconds);
            }
        }
        finally
        {
            sounds.SetBGMVolume(volume);
            sounds.StopSound(scene);
        }
    }
}
