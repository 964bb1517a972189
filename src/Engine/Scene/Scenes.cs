namespace Zuno.Engine;

/// <summary>One scene at a time, by name, beside the objects that last.</summary>
public sealed class Scenes(World world)
{
    readonly Dictionary<string, Func<SceneObject>> known = [];

    /// <summary>The name of the running scene; empty before the first one.</summary>
    public string Active { get; private set; } = "";

    /// <summary>The running scene itself; null before the first one.</summary>
    public SceneObject? Root { get; private set; }

    /// <summary>Tells how a scene is made. The object that comes back, usually from a layout, becomes its root.</summary>
    public void Add(string name, Func<SceneObject> create) => known[name] = create;

    public bool Knows(string name) => known.ContainsKey(name);

    /// <summary>Destroys the objects of the old scene, its root in any case, and creates those of the new one before it returns. Started calls follow in the next frame.</summary>
    public void Load(string name)
    {
        if (!known.TryGetValue(name, out var create))
            throw new ArgumentException($"There is no scene '{name}'");
        foreach (var root in world.Roots.ToArray())
        {
            if (!root.Lasting || root == Root)
                root.Destroy();
        }
        world.BuryDead();
        Active = name;
        world.Time.Scale = 1;
        var scene = Root = create();
        if (scene.World == null)
            world.AddRoot(scene);
        world.Drawing.Prepare(scene);
    }
}
