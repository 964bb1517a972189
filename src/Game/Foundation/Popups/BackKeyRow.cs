namespace Zuno.Game;

/// <summary>Quick presses of the back key go on meaning what was there first: they refuse nothing that is offered only since then.</summary>
sealed class BackKeyRow
{
    /// <summary>Whoever waits so long has seen what is offered.</summary>
    const double PauseSeconds = 0.5;

    double offeredAt = double.NegativeInfinity, pressedAt = double.NegativeInfinity, beganAt;

    public void BeginOffer(double now) => offeredAt = now;

    /// <returns>Whether this press counts.</returns>
    public bool Press(double now)
    {
        if (now - pressedAt >= PauseSeconds)
            beganAt = now;
        pressedAt = now;
        return beganAt - offeredAt >= PauseSeconds;
    }
}
