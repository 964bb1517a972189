using System.Numerics;

namespace Zuno.Engine.Tests;

/// <summary>What looks the same as in the last frame isn't drawn anew: nothing that changes a look may stay unnoticed.</summary>
public class StillDrawableTests
{
    [Theory]
    [InlineData(typeof(SpriteView))]
    [InlineData(typeof(TextureView))]
    [InlineData(typeof(Label))]
    public void EveryPropertyTellsItsChanges(Type type)
    {
        var drawable = (Drawable)Activator.CreateInstance(type)!;
        TestWorld.Create().Create("still").Add(drawable);
        foreach (var property in type.GetProperties().Where(property => property.CanWrite && property.DeclaringType!.IsAssignableTo(typeof(Drawable))))
        {
            if (property.Name is nameof(SpriteView.Atlas) or nameof(SpriteView.SpriteName) or nameof(Label.Font))
                continue; // they show nothing by themselves, or need files
            var version = drawable.Version;
            property.SetValue(drawable, Another(property.PropertyType, property.GetValue(drawable)));
            Assert.True(version != drawable.Version, $"{type.Name}.{property.Name}");
        }
    }

    static object Another(Type type, object? value) => (Nullable.GetUnderlyingType(type) ?? type, value) switch
    {
        (_, bool flag) => !flag,
        (_, float number) => number / 2 + 0.1f,
        (_, int number) => number / 2 + 1,
        (_, string text) => text + "!",
        (_, Vector2 vector) => vector / 2 + Vector2.One,
        (_, Rect area) => area.Grow(-0.1f),
        ({ IsEnum: true }, _) => Enum.GetValues(type).Cast<object>().First(other => !other.Equals(value)),
        (var wanted, _) when wanted == typeof(Color) => Color.Parse("123456"),
        (var wanted, _) when wanted == typeof(TextStyle) => new TextStyle(Color.Black),
        (var wanted, _) when wanted == typeof(Texture) => new Texture("other", 1, 1, static () => SkiaSharp.SKData.Empty),
        (var wanted, _) when wanted == typeof(Sprite) => new Sprite { Name = "other", Texture = new("other", 1, 1, static () => SkiaSharp.SKData.Empty), Source = default, Size = default, Trimmed = default },
        _ => throw new ArgumentException($"Which other {type.Name} is there?"),
    };
}
