using System.Text.RegularExpressions;

namespace Zuno.Game;

/// <summary>Where a bubble of a lesson lies; one of unknown place stays where the last one was.</summary>
enum Type2Position { unknown, bottom, center, top }

/// <summary>One bubble of a lesson.</summary>
/// <param name="characterStr">The letter of the friend who speaks.</param>
/// <param name="gifNumber">The moving picture beside it.</param>
sealed partial record ShowingData(string characterStr, int gifNumber, Type2Position showPosition, string text)
{
    /// <summary>Reads a text whose bubbles are parted by tabs. "(B,3,1)" before one names friend, picture and place; without, they stay as they were.</summary>
    public static List<ShowingData> Read(string text)
    {
        var bubbles = new List<ShowingData>();
        var last = new ShowingData("", 0, Type2Position.unknown, "");
        foreach (var token in text.Split('\t', StringSplitOptions.RemoveEmptyEntries))
        {
            if (Head().Match(token) is { Success: true } head)
                last = new(head.Groups[1].Value, int.Parse(head.Groups[2].ValueSpan), (Type2Position)int.Parse(head.Groups[3].ValueSpan), token[head.Length..]);
            else
                last = last with { text = token };
            bubbles.Add(last);
        }
        return bubbles;
    }

    [GeneratedRegex(@"^\(([^,)]*),([0-9]{1,6}),([0-9]{1,6})\)")]
    private static partial Regex Head();
}
