using Zuno.Engine;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>The buttons that show the characters of one type, or all. The choice is kept on this device.</summary>
public sealed class CharacterFilter : Component
{
    const string All = "ALL";

    static readonly Color chosenLabel = Color.Parse("#FCDB3D"), otherLabel = Color.Parse("#B0CFEE"), otherSprite = Color.Parse("#6D6D6D");

    public List<SpriteView> m_sortCharSprite;
    public ZNLabel m_sortCharAllLabel;

    /// <summary>The preference that keeps the choice.</summary>
    public string Key { get; set; } = "";

    public event Action? Changed;

    static Preferences Preferences => World.Current.Services.Preferences;

    string Chosen => Preferences.GetString(Key, All);

    public bool Shows(CharInfoData row) => Chosen.Contains(All) || Chosen.Contains(row.chartype);

    public void Clicked_SortChar(string button)
    {
        Preferences.SetString(Key, button.Replace("BTN_", ""));
        Show();
        Changed?.Invoke();
    }

    protected override void OnCreated() => Show();

    void Show()
    {
        var isAll = Chosen.Contains(All);
        m_sortCharAllLabel.Fill = isAll ? chosenLabel : otherLabel;
        foreach (var sprite in m_sortCharSprite)
            sprite.Color = isAll || sprite.Object.Name.Contains(Chosen) ? Color.White : otherSprite;
    }
}
