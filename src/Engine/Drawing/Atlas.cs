namespace Zuno.Engine;

/// <summary>Pictures by name that share a few textures.</summary>
public sealed class Atlas
{
    readonly Dictionary<string, Sprite> sprites;

    public Atlas(string name, IEnumerable<Sprite> sprites)
    {
        Name = name;
        this.sprites = sprites.ToDictionary(sprite => sprite.Name);
        foreach (var sprite in this.sprites.Values)
            sprite.Atlas = this;
    }

    public string Name { get; }

    public IReadOnlyCollection<Sprite> Sprites => sprites.Values;

    public Sprite? Find(string sprite) => sprites.GetValueOrDefault(sprite);
}
