namespace Zuno.Engine;

/// <summary>Pictures by name that share a few textures.</summary>
public sealed class Atlas(string name, IEnumerable<Sprite> sprites)
{
    readonly Dictionary<string, Sprite> sprites = sprites.ToDictionary(sprite => sprite.Name);

    public string Name => name;

    public IReadOnlyCollection<Sprite> Sprites => sprites.Values;

    public Sprite? Find(string sprite) => sprites.GetValueOrDefault(sprite);
}
