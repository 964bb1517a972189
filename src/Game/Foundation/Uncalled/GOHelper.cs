using System.Numerics;
using Zuno.Engine;

namespace Zuno.Game;

/// <summary>More help with objects.</summary>
public static partial class GOHelper
{
    /// <summary>A template by its folder and name, such as "item" and "RewardIcon"; null when there is none.</summary>
    public static SceneObject? GetGameObject(string localPath, string assetName) => World.Current.Layouts.Load($"{localPath}/{assetName}");

    /// <summary>The same without its voice, for the short time of a loading screen.</summary>
    public static FigureView InstantiateCharacterForLoadingPopup(string? character, SceneObject parent, Vector2 localPos, Vector2 localScale, int sortingOrder, Action<string>? animCompleteDel = null)
    {
        var code = string.IsNullOrEmpty(character) ? DefaultCharacter : character;
        return Stand(code, code, parent, localPos, localScale, sortingOrder, animCompleteDel, hasVoice: false);
    }

    /// <summary>The text of a currency's name; null for everything else.</summary>
    public static string? GetStringKey(string? productType) => productType is "RUBY" or "COIN" or "HEART" or "AMETHYST" ? "COM_" + productType : null;

    /// <summary>Sets the sorting order of figures and effects.</summary>
    public static void setParticleSortOrderRecursive(SceneObject root, int order) => ForEachSorted(root, drawable => drawable.SortingOrder = order);

    /// <summary>Asks everything below for a new layout. Nothing is hidden for it, so that no routine ends.</summary>
    public static void toggleActiveTwice(SceneObject node)
    {
        foreach (var laidOut in node.GetAllBelow<ILaidOut>())
            World.Current.Drawing.NeedsLayout(laidOut);
    }

    /// <summary>Shows one child and hides the others.</summary>
    public static SceneObject? setRandomChildActive(SceneObject parent)
    {
        if (parent.Children.Count == 0)
            return null;
        var chosen = parent.Children[World.Current.LooksRandom.Next(parent.Children.Count)];
        foreach (var child in parent.Children)
            child.Active = child == chosen;
        return chosen;
    }

    public static long GetUnixTimeAtNowInMilliSec() => World.Current.Time.UtcNow.ToUnixTimeMilliseconds();
}
