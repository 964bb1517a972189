using System.Numerics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;

namespace Zuno.Engine;

/// <summary>A corner as the graphics device reads it: place from -1 to 1, slot of its texture with <see cref="BatchShader.MaskShare"/>, premultiplied colour, place in the texture from 0 to 1.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
record struct BatchVertex(Vector2 Place, float Slot, uint Color, Vector2 Source)
{
    public static readonly VertexDeclaration Declaration = new(
        new VertexElement(0, VertexElementFormat.Vector3, VertexElementUsage.Position, 0),
        new VertexElement(12, VertexElementFormat.Color, VertexElementUsage.Color, 0),
        new VertexElement(16, VertexElementFormat.Vector2, VertexElementUsage.TextureCoordinate, 0));
}
