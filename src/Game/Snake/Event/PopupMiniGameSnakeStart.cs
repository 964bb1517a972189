using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Tells that the snake event has begun, with coins for the first runs.</summary>
public sealed class PopupMiniGameSnakeStart : Invitation
{
    public ZNLabel m_bonusLabel;

    public void Init(MiniGameInfo snake, Action<bool> answered)
    {
        m_bonusLabel.SetLiteral($"x{MasterData.instance.Settings["MG_STARTGET_COIN"].CostCount}");
        Show(snake.SecondsLeft, answered);
    }
}
