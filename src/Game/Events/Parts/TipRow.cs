using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A numbered tip of an event.</summary>
public class TipRow : Component
{
    public ZNLabel number, tip;

    /// <summary>How many tips there are: "MG_POP_TIP_01", "MG_POP_TIP_02" and so on, until one is missing.</summary>
    /// <param name="keys">Such as "MG_POP_TIP_".</param>
    public static int Count(string keys)
    {
        var count = 0;
        while (MasterData.instance.getString(Key(keys, count)) != null)
            count++;
        return count;
    }

    /// <param name="index">Counts from 0.</param>
    public static string Key(string keys, int index) => $"{keys}{index + 1:D2}";

    public void SetTip(string keys, int index)
    {
        number.SetLiteral($"{index + 1}");
        tip.SetKey(Key(keys, index));
    }
}
