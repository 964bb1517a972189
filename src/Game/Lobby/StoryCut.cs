using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A full-screen picture of a story. It goes with a tap, or by itself after a while.</summary>
public sealed class StoryCut : Component
{
    internal const string ShownKey = "ShowLastStoryCut";
    const string Last = "storycut/EP_LAST";
    const float Seconds = 200;

    bool seen;

    /// <summary>Greets the player once on a device.</summary>
    public static IEnumerator<Wait> ShowLastStoryCut(World world)
    {
        var preferences = world.Services.Preferences;
        if (preferences.GetInt(ShownKey) != 0 || world.Layouts.Load(Last) is not { } template)
            yield break;
        preferences.SetInt(ShownKey, 1);
        yield return Wait.Run(showStoryCut([template]));
    }

    /// <summary>Shows one after the other. The first one fades in, the last one out.</summary>
    public static IEnumerator<Wait> showStoryCut(IReadOnlyList<SceneObject> templates)
    {
        using var backKey = PopupManager.instance.EscapeLock.Take();
        for (var i = 0; i < templates.Count; i++)
        {
            var cut = templates[i].Instantiate(PopupManager.instance.frontPanel).Get<StoryCut>()!;
            GOHelper.setLayerRecursive(cut.Object, RenderLayer.PopupLayer);
            var fade = cut.Get<AlphaTween>()!;
            if (i > 0)
                (fade.Enabled, cut.Object.Alpha) = (false, 1);
            var end = cut.World.Time.Now + Seconds;
            yield return Wait.Until(() => cut.seen || cut.World.Time.Now >= end);
            if (i == templates.Count - 1)
                yield return cut.Object.FadeTo(0, fade.Seconds);
            cut.Object.Destroy();
        }
    }

    public void onClickStoryCut() => seen = true;
}
