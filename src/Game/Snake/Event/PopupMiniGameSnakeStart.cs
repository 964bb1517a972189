namespace Zuno.Game;

/// <summary>Tells that the snake event has begun, with coins for the first runs.</summary>
public sealed class PopupMiniGameSnakeStart : Popup
{
    public ZNLabel m_bonusLabel;

    Action? closed;

    public void Init(Action closed)
    {
        this.closed = closed;
        HoldBackKey();
        m_bonusLabel.SetLiteral($"x{MasterData.instance.Settings["MG_STARTGET_COIN"].CostCount}");
    }

    public void Clicked_Start() => Close();

    public override void onPopupClose(bool byBackKey) => OnceOnly.Take(ref closed)?.Invoke();
}
