using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The yellow button that leads on, above all into a stage; grey while something is missing for it.</summary>
public class StartButton : ZNButton
{
    static readonly (Color Fill, Color Outline) ready = (Color.White, Color.Parse("#8F4E05")), resting = (Color.White, Color.Parse("#6A6180"));

    public ZNLabel TXT_Start;
    public SpriteView IMG_Btn;
    public SceneObject BTN_Shading;

    public void SetStartBtnEnable(bool isEnable)
    {
        IsEnabled = isEnable;
        ShowReady(isEnable);
    }

    /// <summary>One that isn't ready yet may still tell why when it is pressed.</summary>
    public void ShowReady(bool isReady)
    {
        BTN_Shading.Active = isReady;
        IMG_Btn.SpriteName = isReady ? "btn_global_01" : "btn_global_06";
        (TXT_Start.Fill, TXT_Start.Outline) = isReady ? ready : resting;
    }
}
