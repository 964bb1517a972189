using System.Xml.Linq;

namespace Zuno.Engine;

/// <summary>A mistake in a layout, with its file, line and node.</summary>
public sealed class LayoutException(string file, XElement at, string problem)
    : Exception($"{file}:{LineOf(at)}: <{at.Name} name=\"{at.Attribute("name")?.Value}\">: {problem}")
{
    /// <summary>An attribute that tells the line of an element, since copies of it forget theirs.</summary>
    internal const string Line = "sourceLine";

    /// <summary>What stands inside a part of the kit has the line of that part's use.</summary>
    static string? LineOf(XElement at) => at.AncestorsAndSelf().Select(static element => element.Attribute(Line)?.Value).First(static line => line != null);
}
