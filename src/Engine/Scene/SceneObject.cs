using System.Numerics;

namespace Zuno.Engine;

/// <summary>One node of the scene: a name, a place, an own active flag, ordered children and components.</summary>
public sealed class SceneObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    readonly Placement placement;
    bool active = true;
    int layer;

    public SceneObject(string name, SceneObject? parent = null)
    {
        Name = name;
        placement = new Placement(this);
        if (parent != null)
        {
            layer = parent.layer;
            parent.Attach(this);
        }
    }

    public string Name { get; set; }

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    /// <summary>Its own flag; see <see cref="ActiveInHierarchy"/>.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || Destroyed)
                return;
            active = value;
            RefreshActive();
        }
    }

    /// <summary>True when it and all above it are active, in a world.</summary>
    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Set at once by <see cref="Destroy"/>; the destroyed calls follow at the end of the frame.</summary>
    public bool Destroyed { get; private set; }

    /// <summary>Survives the loading of another scene. Holds for the roots of a world.</summary>
    public bool Lasting { get; set; }

    /// <summary>The world that this is in; null for templates and after the destruction.</summary>
    public World? World { get; private set; }

    /// <summary>Opacity of everything in and below this object.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>The render layer; higher ones cover lower ones.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            if (layer == value)
                return;
            layer = value;
            World?.Drawing.Reorder();
        }
    }

    public Vector2 Position { get => placement.Position; set => placement.Position = value; }

    public Vector2 Scale { get => placement.Scale; set => placement.Scale = value; }

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Rotation { get => placement.Rotation; set => placement.Rotation = value; }

    /// <summary>The place on the screen.</summary>
    public Vector2 WorldPosition { get => placement.WorldPosition; set => placement.WorldPosition = value; }

    /// <summary>From its own space to that of the screen.</summary>
    public Matrix3x2 ToWorld => placement.ToWorld;

    /// <summary>Hides it for a moment that nobody sees: its animations, effects and tweens begin anew.</summary>
    public void ShowAnew()
    {
        Active = false;
        Active = true;
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        component.Attach(this);
        components.Add(component);
        World?.Drawing.Reorder();
        if (ActiveInHierarchy)
            component.Appear();
        return component;
    }

    /// <summary>Moves the object below another one, null for the top of its world. New panel, order and clipping apply at once.</summary>
    public void SetParent(SceneObject? parent)
    {
        for (var above = parent; above != null; above = above.Parent)
        {
            if (above == this)
                throw new InvalidOperationException($"'{Name}' can't lie below itself");
        }
        var world = parent?.World ?? World;
        Detach();
        if (parent != null)
            parent.Attach(this);
        else
            world?.AddRoot(this);
    }

    public void SetSiblingIndex(int index)
    {
        if (Parent == null)
            return;
        Parent.children.Remove(this);
        Parent.children.Insert(Math.Clamp(index, 0, Parent.children.Count), this);
        World?.Drawing.Reorder();
    }

    public void Destroy()
    {
        if (Destroyed)
            return;
        var world = World;
        MarkDestroyed();
        Detach();
        if (world != null)
            world.Bury(this);
        else
            RunDestroyed();
    }

    /// <summary>Calls the method of this name on each component that has one. No receiver is no error.</summary>
    public void Send(string method, object? argument = null)
    {
        if (World is not { } world)
            return;
        foreach (var component in components.ToArray())
            world.Guarded(component, component => NamedMethods.TryCall(component, method, argument));
    }

    public override string ToString() => Parent == null ? Name : $"{Parent}/{Name}";

    internal void Enter(World world)
    {
        EnterChildren(world);
        RefreshActive();
    }

    internal void Remove(Component component)
    {
        components.Remove(component);
        World?.Drawing.Reorder();
    }

    internal void PlaceChanged()
    {
        foreach (var child in children)
            child.placement.ParentMoved();
    }

    internal void RunDestroyed()
    {
        foreach (var component in components.ToArray())
            component.Vanish();
        foreach (var child in children.ToArray())
            child.RunDestroyed();
        World = null;
    }

    void EnterChildren(World world)
    {
        World = world;
        foreach (var child in children)
            child.EnterChildren(world);
    }

    void Attach(SceneObject child)
    {
        children.Add(child);
        child.Parent = this;
        child.placement.ParentMoved();
        if (World != null)
            child.EnterChildren(World);
        World?.Drawing.Reorder();
        child.RefreshActive();
    }

    void Detach()
    {
        Parent?.children.Remove(this);
        if (Parent == null)
            World?.RemoveRoot(this);
        World?.Drawing.Reorder();
        Parent = null;
        placement.ParentMoved();
    }

    void MarkDestroyed()
    {
        Destroyed = true;
        World?.Routines.StopAll(this);
        foreach (var child in children)
            child.MarkDestroyed();
    }

    void RefreshActive()
    {
        var now = active && !Destroyed && World != null && (Parent?.ActiveInHierarchy ?? true);
        if (now == ActiveInHierarchy)
            return;
        ActiveInHierarchy = now;
        World?.Drawing.Reorder();
        // What a call below changes may turn this object again: the newest state wins.
        if (now)
        {
            for (var i = 0; i < components.Count && ActiveInHierarchy; i++)
                components[i].Appear();
        }
        else
        {
            World?.Routines.StopAll(this);
            World?.Tweens.Hide(this);
            for (var i = 0; i < components.Count && !ActiveInHierarchy; i++)
                components[i].Disappear();
        }
        for (var i = 0; i < children.Count && ActiveInHierarchy == now; i++)
            children[i].RefreshActive();
    }
}
