namespace Zuno.Bench;

/// <summary>Prints one figure a line, in a form that scripts can read.</summary>
static class Figures
{
    public static void AtLeast(string name, double figure, double goal) => Print(name, figure, $"at least {goal:N0}", figure >= goal);

    public static void AtMost(string name, double figure, double goal) => Print(name, figure, $"at most {goal:0.##}", figure <= goal);

    static void Print(string name, double figure, string goal, bool reached) =>
        Console.WriteLine($"{name}: {figure:#,0.##} (goal {goal}) {(reached ? "ok" : "short")}");
}
