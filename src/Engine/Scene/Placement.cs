using System.Numerics;

namespace Zuno.Engine;

/// <summary>Place, size and turn of a scene object; the place on the screen is computed when it is asked for.</summary>
sealed class Placement(SceneObject owner)
{
    Vector2 position;
    Vector2 scale = Vector2.One;
    float rotation;
    Matrix3x2 toWorld = Matrix3x2.Identity;
    bool dirty;

    public Vector2 Position
    {
        get => position;
        set
        {
            if (position == value)
                return;
            position = value;
            Changed();
        }
    }

    public Vector2 Scale
    {
        get => scale;
        set
        {
            if (scale == value)
                return;
            scale = value;
            Changed();
        }
    }

    public float Rotation
    {
        get => rotation;
        set
        {
            if (rotation == value)
                return;
            rotation = value;
            Changed();
        }
    }

    public Vector2 WorldPosition
    {
        get => ToWorld.Translation;
        set => Position = FromParent(value);
    }

    public Matrix3x2 ToWorld
    {
        get
        {
            if (dirty)
            {
                dirty = false;
                toWorld = Local();
                if (owner.Parent != null)
                    toWorld *= owner.Parent.ToWorld;
            }
            return toWorld;
        }
    }

    public void ParentMoved() => Changed();

    Matrix3x2 Local() =>
        rotation == 0
            ? new(scale.X, 0, 0, scale.Y, position.X, position.Y)
            : Matrix3x2.CreateScale(scale) * Matrix3x2.CreateRotation(rotation * (MathF.PI / 180)) * Matrix3x2.CreateTranslation(position);

    Vector2 FromParent(Vector2 world) =>
        owner.Parent != null && Matrix3x2.Invert(owner.Parent.ToWorld, out var inverse) ? Vector2.Transform(world, inverse) : world;

    void Changed()
    {
        // Below a dirty object all are dirty already.
        if (dirty)
            return;
        dirty = true;
        owner.PlaceChanged();
    }
}
