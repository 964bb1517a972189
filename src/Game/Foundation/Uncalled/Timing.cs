using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Steps that wait for something and then call back.</summary>
public static class Timing
{
    /// <summary>Calls back one frame after work beside the game has ended.</summary>
    public static IEnumerator<Wait> waitAsyncOperation(Wait operation, Action? callback)
    {
        yield return Wait.NextFrame;
        yield return operation;
        yield return Wait.NextFrame;
        callback?.Invoke();
    }

    /// <summary>Calls again and again, until the function says false or was called often enough.</summary>
    /// <param name="period">Seconds before each call.</param>
    /// <param name="repeatCnt">Less than 0 for no limit.</param>
    public static IEnumerator<Wait> timeSpan(float period, int repeatCnt, Func<bool> func)
    {
        for (var calls = 1; ; calls++)
        {
            yield return Wait.Seconds(period);
            if (!func() || repeatCnt >= 0 && calls >= repeatCnt)
                yield break;
        }
    }
}
