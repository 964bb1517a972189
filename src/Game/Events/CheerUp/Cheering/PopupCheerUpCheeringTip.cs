namespace Zuno.Game;

/// <summary>Two ways to more cheer power: levels and stars.</summary>
public sealed class PopupCheerUpCheeringTip : Popup
{
    public void Clicked_Character() => SceneManager.instance.ChangeScene("Character");

    public void Clicked_StageStart()
    {
        Close();
        PopupGameStart.sendStagePopup();
    }
}
