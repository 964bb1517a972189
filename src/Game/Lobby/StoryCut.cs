using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A full-screen picture that greets the player once on a device. It goes with a tap, or by itself after a while.</summary>
public sealed class StoryCut : Component
{
    internal const string ShownKey = "ShowLastStoryCut";
    const string Last = "storycut/EP_LAST";
    const float Seconds = 200;

    bool seen;

    public static IEnumerator<Wait> ShowLastStoryCut(World world)
    {
        var preferences = world.Services.Preferences;
        if (preferences.GetInt(ShownKey) != 0 || world.Layouts.Load(Last) is not { } template)
            yield break;
        preferences.SetInt(ShownKey, 1);
        using var backKey = PopupManager.instance.EscapeLock.Take();
        var cut = template.Instantiate(PopupManager.instance.frontPanel).Get<StoryCut>()!;
        GOHelper.setLayerRecursive(cut.Object, RenderLayer.PopupLayer);
        var fade = cut.Get<AlphaTween>()!;
        fade.Restart();
        var end = world.Time.Now + Seconds;
        yield return Wait.Until(() => cut.seen || world.Time.Now >= end);
        fade.PlayReverse();
        yield return Wait.Seconds(fade.Seconds);
        cut.Object.Destroy();
    }

    public void onClickStoryCut() => seen = true;
}
