using System.Reflection;
using System.Xml;
using System.Xml.Linq;

namespace Zuno.Engine;

/// <summary>Reads layouts: XML files that describe scene objects with their components.
/// An element in lower case is a child object, named after the component that it carries (<c>sprite</c>, <c>label</c>, <c>node</c> for none)
/// or after a part of the kit; one in upper case is a further component of the object around it.</summary>
public sealed class LayoutLoader
{
    readonly Func<string, string?> readText;
    readonly Dictionary<string, Type> elements = [];
    readonly Dictionary<string, Type> classes = [];
    readonly Dictionary<string, SceneObject?> loaded = [];
    readonly Dictionary<string, (XElement Root, LayoutKit Kit)> parsed = []; // until they are loaded
    LayoutKit? kit;

    /// <param name="readText">Gives the text of a layout file, null when there is none. Its argument is the path below the layouts' folder.</param>
    public LayoutLoader(Func<string, string?> readText)
    {
        this.readText = readText;
        AddClasses(typeof(LayoutLoader).Assembly);
        Values.Add(Ease.Parse);
        AddElement<Panel>("panel");
        AddElement<SpriteView>("sprite");
        AddElement<TextureView>("texture");
        AddElement<StrokeView>("stroke");
        AddElement<Label>("label");
        AddElement<HitArea>("touch");
        AddElement<Button>("button");
        AddElement<Toggle>("toggle");
        AddElement<ProgressBar>("bar");
        AddElement<Slider>("slider");
        AddElement<GridLayout>("grid");
        AddElement<InputField>("input");
        AddElement<FigureView>("figure");
        AddElement<LaidEffect>("effect");
    }

    public LayoutValues Values { get; } = new();

    LayoutKit Kit => kit ??= readText("styles.xml") is { } text
        ? new LayoutKit(XElement.Parse(text)) : new LayoutKit(new XElement("kit"));

    /// <summary>Lets layouts use the components of an assembly by their class names.</summary>
    public void AddClasses(Assembly assembly)
    {
        foreach (var type in assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.IsGenericType))
            classes[type.Name] = type;
    }

    /// <summary>Gives an element name to a component.</summary>
    public void AddElement<T>(string name) where T : Component, new() => elements[name] = typeof(T);

    /// <summary>The template of this layout, made once; null when there is no such file. "popup/PopupCoupon" names layouts/popup/PopupCoupon.xml.</summary>
    public SceneObject? Load(string path)
    {
        if (loaded.TryGetValue(path, out var known))
            return known;
        var source = Parse(path);
        parsed.Remove(path);
        return loaded[path] = source is var (root, kit) ? new Builder(this, kit, FileOf(path)).Build(root, null, null) : null;
    }

    /// <summary>Makes the template of this layout after those that it uses, one at a step.</summary>
    public IEnumerable<string> LoadSteps(string path)
    {
        if (loaded.ContainsKey(path))
            yield break;
        foreach (var used in Parse(path)?.Root.Descendants().Attributes("layout") ?? [])
        {
            foreach (var step in LoadSteps(used.Value))
                yield return step;
        }
        Load(path);
        yield return path;
    }

    /// <summary>Forgets all templates, so that changed files are read anew.</summary>
    public void Clear()
    {
        loaded.Clear();
        parsed.Clear();
        kit = null;
    }

    static string FileOf(string path) => path + ".xml";

    (XElement Root, LayoutKit Kit)? Parse(string path)
    {
        if (parsed.TryGetValue(path, out var known))
            return known;
        if (readText(FileOf(path)) is not { } text)
            return null;
        var root = XElement.Parse(text, LoadOptions.SetLineInfo);
        var ownKit = Kit.With(root);
        foreach (var element in root.DescendantsAndSelf())
            element.SetAttributeValue(LayoutException.Line, ((IXmlLineInfo)element).LineNumber);
        return parsed[path] = (root, ownKit);
    }

    /// <summary>Builds the objects of one file.</summary>
    sealed class Builder(LayoutLoader loader, LayoutKit kit, string file)
    {
        static readonly HashSet<string> objectAttributes = ["name", "at", "scale", "rotate", "alpha", "active", "class", "field", "layout"];

        public SceneObject Build(XElement source, SceneObject? parent, LayoutOwner? owner)
        {
            try
            {
                return BuildObject(kit.Expand(new XElement(source)), parent, owner);
            }
            catch (Exception error) when (error is FormatException or ArgumentException or TargetInvocationException)
            {
                throw new LayoutException(file, source, (error.InnerException ?? error).Message);
            }
        }

        SceneObject BuildObject(XElement element, SceneObject? parent, LayoutOwner? owner)
        {
            string? Text(string name) => element.Attribute(name)?.Value;

            var kind = element.Name.LocalName;
            var built = Text("layout") is { } other
                ? Copier.Copy(loader.Load(other) ?? throw new FormatException($"there is no layout '{other}'"))
                : new SceneObject(Text("class") ?? kind);
            if (parent != null)
                built.SetParent(parent);
            built.Name = Text("name") ?? built.Name;
            if (Text("at") is { } at)
                built.Position = LayoutValues.Pair(at);
            if (Text("scale") is { } scale)
                built.Scale = LayoutValues.Pair(scale);
            if (Text("rotate") is { } rotation)
                built.Rotation = LayoutValues.Number(rotation);
            if (Text("alpha") is { } alpha)
                built.Alpha = LayoutValues.Number(alpha);
            if (Text("active") is { } active)
                built.Active = bool.Parse(active);

            var ownClass = owner;
            if (Text("class") is { } className)
                ownClass = new(built.Add(Create(className)), owner);
            Component? main = null;
            if (kind is not ("node" or "layout" or "use"))
                main = built.Add(loader.elements.TryGetValue(kind, out var type) ? Create(type) : throw new FormatException($"there is no element <{kind}>"));
            SetAll(element, main ?? (ownClass != owner ? ownClass!.Component : built.Components.FirstOrDefault()), ownClass, skipObject: true);

            foreach (var child in element.Elements())
            {
                if (char.IsUpper(child.Name.LocalName[0]))
                    SetAll(child, built.Add(Create(child.Name.LocalName)), ownClass, skipObject: false);
                else
                    Build(child, built, ownClass);
            }
            foreach (var field in (Text("field") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
                SetField(owner ?? throw new FormatException("no class above takes a field"), field, built, main);
            if (ownClass != null && ownClass != owner)
                CheckFields(ownClass.Component);
            return built;
        }

        Component Create(string className) =>
            Create(loader.classes.GetValueOrDefault(className) ?? throw new FormatException($"there is no class '{className}'"));

        static Component Create(Type type) => (Component)Activator.CreateInstance(type)!;

        void SetAll(XElement element, Component? target, LayoutOwner? owner, bool skipObject)
        {
            foreach (var attribute in element.Attributes())
            {
                var name = attribute.Name.LocalName;
                if (name == LayoutException.Line || skipObject && objectAttributes.Contains(name))
                    continue;
                if (target == null)
                    throw new FormatException($"nothing here takes '{name}'");
                SetMember(target, name, attribute.Value, owner);
            }
        }

        void SetMember(Component target, string name, string text, LayoutOwner? owner)
        {
            var member = LayoutMembers.Find(target.GetType(), name)
                ?? throw new FormatException($"{target.GetType().Name} has no '{name}'");
            Component Receiver() => (owner ?? throw new FormatException("no class above takes the call")).WithHandler(text);
            switch (member)
            {
                case EventInfo raised:
                    raised.AddEventHandler(target, Handler.Bind(Receiver(), text, raised.EventHandlerType!, loader.Values));
                    break;
                case PropertyInfo { PropertyType: var type } property when type == typeof(List<Action>):
                    ((List<Action>)property.GetValue(target)!).Add((Action)Handler.Bind(Receiver(), text, typeof(Action), loader.Values));
                    break;
                case PropertyInfo property:
                    property.SetValue(target, loader.Values.Convert(text, property.PropertyType));
                    break;
                case FieldInfo field:
                    field.SetValue(target, loader.Values.Convert(text, field.FieldType));
                    break;
            }
        }

        static void SetField(LayoutOwner from, string name, SceneObject node, Component? main)
        {
            var owner = from.WithField(name);
            var field = LayoutMembers.FindField(owner.GetType(), name)!;
            var type = field.FieldType;
            if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            {
                var list = (System.Collections.IList)(field.GetValue(owner) ?? Activator.CreateInstance(type)!);
                list.Add(Fitting(type.GenericTypeArguments[0]));
                field.SetValue(owner, list);
            }
            else
            {
                field.SetValue(owner, Fitting(type));
            }

            object Fitting(Type wanted)
            {
                if (wanted == typeof(SceneObject))
                    return node;
                if (wanted.IsInstanceOfType(main))
                    return main!;
                return node.Components.FirstOrDefault(wanted.IsInstanceOfType)
                    ?? throw new FormatException($"field '{name}' of {owner.GetType().Name} needs a {wanted.Name}");
            }
        }

        /// <summary>Public fields for objects and components must all be there, but for nullable ones.</summary>
        static void CheckFields(Component owner)
        {
            foreach (var field in LayoutMembers.Required(owner.GetType()))
            {
                if (field.GetValue(owner) == null)
                    throw new FormatException($"no node is the field '{field.Name}' ({field.FieldType.Name}) of {owner.GetType().Name}");
            }
        }
    }
}
