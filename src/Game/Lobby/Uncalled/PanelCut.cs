using Zuno.Engine;

namespace Zuno.Game;

/// <summary>One picture of the story fills the screen for a moment.</summary>
public sealed class PanelCut : Component
{
    const float FadeSeconds = 0.1f, HoldSeconds = 2;
    const string Pictures = "scenes";

    public TextureView texture;

    /// <param name="onClose">Runs when it has gone.</param>
    public void showCut(int episodeNum, Action? onClose = null)
    {
        var picture = World.Resources.FindSprite(Pictures, $"cut_{episodeNum}_0");
        Object.Active = picture != null;
        if (picture == null)
            return;
        texture.Texture = picture.Texture;
        GOHelper.setLayerRecursive(Object, RenderLayer.PopupLayer);
        StartRoutine(Show(onClose));
    }

    IEnumerator<Wait> Show(Action? onClose)
    {
        Object.Alpha = 0;
        yield return Object.FadeTo(1, FadeSeconds);
        yield return Wait.Seconds(HoldSeconds);
        yield return Object.FadeTo(0, FadeSeconds);
        Object.Active = false;
        onClose?.Invoke();
    }
}
