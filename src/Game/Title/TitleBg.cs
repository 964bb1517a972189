using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The picture behind the title, and the badge of a special year above its logo. The tables name them; the next start shows them.</summary>
public sealed class TitleBg : Component
{
    const string TextureName = "TitleTextureName";
    const string YearBadge = "TitleYearBadge";
    const string Folder = "titlebg";
    const string FirstPicture = "title_01";
    const float BadgeHeight = 90;
    const float TallBadgeHeight = 20;

    public TextureView m_titleTexture;
    public SpriteView img_yearBadge;
    public SceneObject titleTr;

    /// <summary>They drift over the sky of the first picture.</summary>
    public SceneObject clouds;

    float? rest;

    public static void SaveTitleBgName()
    {
        foreach (var (key, preference) in new[] { ("title_bg", TextureName), ("title_year_badge", YearBadge) })
        {
            if (MasterData.instance.startTable.TryGetValue(key, out var row))
                World.Current.Services.Preferences.SetString(preference, row.startvalue);
        }
    }

    public void SetTitleBg()
    {
        rest ??= titleTr.Position.Y;
        var badge = World.Services.Preferences.GetString(YearBadge);
        img_yearBadge.Object.Parent!.Active = badge != "";
        titleTr.Position = titleTr.Position with { Y = rest.Value - (badge == "" ? 0 : ShowBadge(badge)) };
        m_titleTexture.Texture = FindPicture(World.Services.Preferences.GetString(TextureName, FirstPicture));
        clouds.Active = m_titleTexture.Texture == BuiltIn(FirstPicture)?.Texture;
    }

    /// <summary>The picture stands from the first frame on.</summary>
    protected override void OnCreated() => SetTitleBg();

    /// <returns>The room that it takes.</returns>
    float ShowBadge(string badge)
    {
        var locale = Localizer.instance.getCurrentLocale();
        var language = locale switch
        {
            Localizer.Locale.KR => "en",
            Localizer.Locale.TW => "jp",
            _ => locale.ToString().ToLowerInvariant(),
        };
        img_yearBadge.SpriteName = $"{badge}_{language}";
        return locale is Localizer.Locale.JP or Localizer.Locale.TW ? BadgeHeight + TallBadgeHeight : BadgeHeight;
    }

    /// <summary>A downloaded one comes before one that ships with the game.</summary>
    Texture? FindPicture(string name)
    {
        var downloaded = $"{Folder}/{name}.hab";
        return (Path.GetFileName(name) == name && StoredFiles.Exists(downloaded) ? AssetBundle.Open(StoredFiles.PathOf(downloaded))?.LoadAsset<Texture>(name) : null)
            ?? (BuiltIn(name) ?? BuiltIn(FirstPicture))?.Texture;
    }

    Sprite? BuiltIn(string name) => World.Resources.FindSprite("Textures/" + Folder, name);
}
