using System.Xml;
using System.Xml.Linq;
using Zuno.Engine;

namespace Zuno.ContentBuilder.Art;

/// <summary>Takes over the layouts, after a look at the names in them: pictures, texts, styles and other layouts.</summary>
sealed class LayoutFiles
{
    const string StyleFile = "styles.xml";

    /// <summary>Attributes that hold keys of the string table.</summary>
    static readonly string[] textAttributes = ["text", "hint"];

    /// <summary>Attributes that name another layout.</summary>
    static readonly string[] layoutAttributes = ["layout", "cells"];

    readonly BuildSteps steps;
    readonly Lazy<HashSet<string>> pictures;
    readonly Lazy<HashSet<string>> texts;
    readonly string[] stringFiles;

    LayoutFiles(BuildSteps steps)
    {
        this.steps = steps;
        stringFiles = [.. Directory.GetFiles(Path.Combine(steps.Sources, "strings"), "*.tsv").Select(file => $"strings/{Path.GetFileName(file)}").Order(StringComparer.Ordinal)];
        pictures = new(() => [.. SpriteAtlases.AllPictures(steps), .. EffectPieces.AllPictures(steps)]);
        texts = new(() => [.. stringFiles.SelectMany(file => File.ReadLines(Path.Combine(steps.Sources, file))).Select(line => line[..Math.Max(0, line.IndexOf('\t'))])]);
    }

    public static void AddTo(BuildSteps steps)
    {
        var layouts = new LayoutFiles(steps);
        foreach (var file in Directory.GetFiles(Path.Combine(steps.Sources, "layouts"), "*.xml", SearchOption.AllDirectories))
        {
            var path = Path.GetRelativePath(steps.Sources, file).Replace('\\', '/');
            steps.Add(path, "", step => layouts.Take(step, path));
        }
    }

    void Take(BuildStep step, string path)
    {
        var styles = step.ReadText($"layouts/{StyleFile}");
        if (!path.EndsWith(StyleFile, StringComparison.Ordinal))
        {
            foreach (var table in stringFiles.Concat(SpriteRow.Tables(steps)))
                step.Reading(table);
            Check(step, path, new LayoutKit(Parse($"layouts/{StyleFile}", styles)));
        }
        step.Write($"builtin/{path}", step.ReadBytes(path));
    }

    void Check(BuildStep step, string path, LayoutKit kit)
    {
        var mistakes = new List<ContentMistake>();
        var layout = Parse(path, step.ReadText(path));
        try
        {
            kit = kit.With(layout);
        }
        catch (FormatException error)
        {
            throw new ContentMistake(path, 1, error.Message);
        }
        CheckAll(layout);
        if (mistakes.Count > 0)
            throw new AggregateException(mistakes);

        void CheckAll(XElement element)
        {
            var line = ((IXmlLineInfo)element).LineNumber;
            try
            {
                CheckExpanded(new XElement(element.Name, element.Attributes()), line);
            }
            catch (Exception error) when (error is FormatException or KeyNotFoundException)
            {
                mistakes.Add(new(path, line, error.Message));
            }
            foreach (var child in element.Elements())
                CheckAll(child);
        }

        void CheckExpanded(XElement element, int line)
        {
            element = kit.Expand(element);
            foreach (var problem in ProblemsOf(step, element))
                mistakes.Add(new(path, line, problem));
            foreach (var child in element.Elements().ToList())
                CheckExpanded(child, line);
        }
    }

    IEnumerable<string> ProblemsOf(BuildStep step, XElement element)
    {
        if (element.Attribute("sprite")?.Value is { } picture && !pictures.Value.Contains(picture))
            yield return $"there is no picture '{picture}'";
        foreach (var name in layoutAttributes)
            if (element.Attribute(name)?.Value is { } layout && !File.Exists(step.Reading($"layouts/{layout}.xml")))
                yield return $"there is no layout '{layout}'";
        if (element.Attribute("table")?.Value == "false")
            yield break;
        foreach (var name in textAttributes)
            if (element.Attribute(name)?.Value is { Length: > 0 } key && !texts.Value.Contains(key))
                yield return $"there is no text '{key}'";
    }

    static XElement Parse(string path, string text)
    {
        try
        {
            return XElement.Parse(text, LoadOptions.SetLineInfo);
        }
        catch (XmlException error)
        {
            throw new ContentMistake(path, error.LineNumber, error.Message);
        }
    }
}
