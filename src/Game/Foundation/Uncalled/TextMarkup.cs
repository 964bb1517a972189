namespace Zuno.Game;

/// <summary>Marks texts as bold and italic, for labels that show such marks.</summary>
public static class TextMarkup
{
    public static string StringStyleBold(string text) => $"[b]{text}[/b]";

    public static string StringStyleBoldItalic(string text) => $"[b][i]{text}[/b][/i]";

    public static string StringAdderBold(string first, string second) => StringStyleBold(first + second);

    public static string StringAdderBoldItalic(string first, string second) => StringStyleBoldItalic(first + second);
}
