using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Hands values to the next scene, by name. They are gone once it was loaded.</summary>
public static class InterSceneData
{
    static Dictionary<string, object?> Values => World.Current.State<Table>().Values;

    public static void addData(string name, object? value) => Values[name] = value;

    /// <summary>Null when there is none of that name.</summary>
    public static object? getData(string name) => Values.GetValueOrDefault(name);

    public static void clearTable() => Values.Clear();

    sealed class Table
    {
        public Dictionary<string, object?> Values { get; } = [];
    }
}
