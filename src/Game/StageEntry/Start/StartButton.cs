using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The button that starts a stage; grey while nobody stands ready to play.</summary>
public sealed class StartButton : ZNButton
{
    static readonly (Color Fill, Color Outline) ready = (Color.Parse("#C93913"), Color.Parse("#FFF86D")), resting = (Color.Parse("#545454"), Color.Parse("#B2B2B2"));

    public ZNLabel TXT_Start;
    public SpriteView IMG_Btn;
    public SceneObject BTN_Shading;

    public void SetStartBtnEnable(bool isEnable)
    {
        IsEnabled = isEnable;
        BTN_Shading.Active = isEnable;
        IMG_Btn.SpriteName = isEnable ? "btn_global_01" : "btn_global_06";
        (TXT_Start.Fill, TXT_Start.Outline) = isEnable ? ready : resting;
    }
}
