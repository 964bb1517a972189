using Zuno.Engine;

namespace Zuno.Game;

/// <summary>One language of the choice, with its name in its own script and font.</summary>
public sealed class LanguageRow : Component
{
    const float AtEdge = 184;
    const float BesideCheck = 118;

    public Button button;
    public SpriteView img_Tile;
    public SpriteView img_Friend;
    public ZNLabel txt_Sign;
    public ZNLabel txt_Name;
    public SceneObject chosen;

    public Localizer.Locale Language { get; set; }

    public string Title { set => txt_Name.SetLiteral(value); }

    /// <summary>A letter that only this language has.</summary>
    public string Sign { set => txt_Sign.SetLiteral(value); }

    public Color Outline { set => txt_Sign.Outline = value; }

    public Sprite Tile { set => img_Tile.Sprite = value; }

    public Sprite Friend { set => img_Friend.Sprite = value; }

    [LayoutName("click")]
    public List<Action> Clicks => button.Clicks;

    public void Check(bool isChosen)
    {
        chosen.Active = isChosen;
        img_Friend.Object.Position = img_Friend.Object.Position with { X = isChosen ? BesideCheck : AtEdge };
    }

    protected override void OnCreated()
    {
        txt_Name.forceFont(txt_Name.labelKey, Language);
        txt_Sign.forceFont(txt_Sign.labelKey, Language);
    }
}
