using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Lets the player choose between sharp pictures and a smaller download.</summary>
public sealed class PopupQualityselect : Popup
{
    public SceneObject checkLow;
    public SceneObject checkHigh;

    public bool m_IsHighQuality { get; private set; }

    public void Clicked_Low() => Choose(high: false);

    public void Clicked_High() => Choose(high: true);

    public void Clicked_Ok()
    {
        SetQualitySelectType.Choose(m_IsHighQuality);
        Close();
    }

    protected override void OnShown() => Choose(ZNBuildHelper.b_HighFlag);

    void Choose(bool high)
    {
        m_IsHighQuality = high;
        (checkLow.Active, checkHigh.Active) = (!high, high);
    }
}
