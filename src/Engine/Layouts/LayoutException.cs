using System.Xml;
using System.Xml.Linq;

namespace Zuno.Engine;

/// <summary>A mistake in a layout, with its file, line and node.</summary>
public sealed class LayoutException(string file, XElement at, string problem)
    : Exception($"{file}:{(at as IXmlLineInfo).LineNumber}: <{at.Name} name=\"{at.Attribute("name")?.Value}\">: {problem}");
