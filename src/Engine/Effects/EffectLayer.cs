namespace Zuno.Engine;

/// <summary>A layer of an effect as an object of the scene. What code sets on it and on its object replaces the file's value; its keys come on top.</summary>
public sealed class EffectLayer : Component
{
    [NotCopied] EffectNode? node;

    EffectNode Node => node ?? throw new InvalidOperationException($"'{Object}' belongs to no effect yet");

    /// <summary>A key of the string table, or the text itself.</summary>
    public string Text { get => Node.Text; set => Node.Text = value; }

    public Sprite? Sprite { get => Node.Picture; set => Node.Picture = value; }

    /// <summary>A picture by its name among those of the effects.</summary>
    public string SpriteName { get => Node.SpriteName; set => Node.SpriteName = value; }

    /// <summary>The width of its picture.</summary>
    public float? Width { get => Node.Width; set => Node.Width = value; }

    /// <summary>Widens the area in which its particles are born.</summary>
    public float EmissionScale { get => Node.EmissionScale; set => Node.EmissionScale = value; }

    /// <summary>Finds or makes the object of a layer below that of its effect.</summary>
    internal static EffectLayer Attach(SceneObject effect, EffectNode node)
    {
        var slash = node.Path.LastIndexOf('/');
        var place = effect.Find(node.Path);
        if (place == null)
        {
            place = new SceneObject(node.Path[(slash + 1)..]) { Position = node.Place, Active = node.Shown };
            place.SetParent(slash < 0 ? effect : effect.Find(node.Path[..slash]));
        }
        if (place.Get<EffectLayer>() is not { } layer)
            return place.Add(new EffectLayer { node = node });
        layer.node = node;
        return layer;
    }

    internal void HideWhenOver()
    {
        if (Object.ActiveInHierarchy && !Node.Shown)
            Object.Active = false;
    }

    /// <summary>Hands on where code put the object.</summary>
    internal void Follow()
    {
        var (to, from) = (Node, Object);
        (to.Place, to.Scale, to.Turn, to.Alpha) = (from.Position, from.Scale, from.Rotation, from.Alpha);
    }

    protected override void OnShown() => Node.Shown = true;

    protected override void OnHidden() => Node.Shown = false;
}
