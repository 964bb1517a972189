using Zuno.Engine;

namespace Zuno.Game;

/// <summary>One of the two tabs at the top of a window.</summary>
public sealed class WindowTab : Component
{
    static readonly Color chosenColor = Color.Parse("FCDB3D");

    public SpriteView img_Tab;
    public ZNLabel txt_Tab;
    public SpriteView? img_Arrow;

    /// <summary>"L" or "R".</summary>
    public string Side { get; set; } = "L";

    /// <summary>The colour of its text while the other one is chosen.</summary>
    public Color Resting { get; set; }

    public void Choose(bool chosen)
    {
        img_Tab.SpriteName = $"tap_{Side}_{(chosen ? "on" : "off")}";
        txt_Tab.Fill = chosen ? chosenColor : Resting;
        img_Arrow?.Color = txt_Tab.Fill;
    }
}
