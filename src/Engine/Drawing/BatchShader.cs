using System.Text;
using Microsoft.Xna.Framework.Graphics;
using Shader = Microsoft.Xna.Framework.Graphics.Effect;

namespace Zuno.Engine;

/// <summary>The program that colours the quads of a batch. Each quad names one of several textures, so that a batch seldom ends for a new one.</summary>
static class BatchShader
{
    const string Signature = "MGFX";
    const byte FormatVersion = 10;
    const byte OpenGl = 0;
    const int KeyInDevice = 0x5A554E00;
    const byte ObjectClass = 3;
    const byte Texture2DType = 7;

    /// <summary>Is added to the slot of a texture of masks, which has but one channel: how much of the quad's colour shows.</summary>
    public const float MaskShare = 0.25f;

    const string VertexCode = """
        attribute vec4 place;
        attribute vec4 tint;
        attribute vec4 source;
        varying vec4 color;
        varying vec3 texel;
        uniform vec4 posFixup;
        void main() {
            color = tint;
            texel = vec3(source.xy, place.z);
            gl_Position = vec4(place.x, place.y * posFixup.y, 0.0, 1.0);
        }
        """;

    /// <summary>Makes the program for batches of up to this many textures.</summary>
    public static Shader Make(GraphicsDevice device, int textures)
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write(Encoding.ASCII.GetBytes(Signature));
        writer.Write(FormatVersion);
        writer.Write(OpenGl);
        writer.Write(KeyInDevice + textures);
        writer.Write(0); // constant buffers
        writer.Write(2); // shaders
        WritePixelShader(writer, textures);
        WriteVertexShader(writer);
        writer.Write(textures);
        for (var i = 0; i < textures; i++)
            WriteTextureParameter(writer, i);
        WriteTechnique(writer);
        writer.Write(Encoding.ASCII.GetBytes(Signature));
        return new Shader(device, file.ToArray());
    }

    static string PixelCode(int textures)
    {
        var code = new StringBuilder("#ifdef GL_ES\nprecision mediump float;\n#endif\nvarying vec4 color;\nvarying vec3 texel;\n");
        for (var i = 0; i < textures; i++)
            code.Append($"uniform sampler2D texture{i};\n");
        code.Append("void main() {\n    vec4 picture;\n");
        for (var i = 0; i < textures; i++)
            code.Append(i < textures - 1 ? $"    if (texel.z < {i}.5) " : "    ").Append($"picture = texture2D(texture{i}, texel.xy);").Append(i < textures - 1 ? " else\n" : "\n");
        return code.Append("    if (fract(texel.z) > 0.1) picture = picture.rrrr;\n    gl_FragColor = picture * color;\n}\n").ToString();
    }

    static void WritePixelShader(BinaryWriter writer, int textures)
    {
        WriteCode(writer, isVertexShader: false, PixelCode(textures));
        writer.Write((byte)textures);
        for (byte i = 0; i < textures; i++)
        {
            writer.Write((byte)0); // two-dimensional
            writer.Write(i); // texture slot
            writer.Write(i); // sampler slot
            writer.Write(false); // no sampler state of its own
            writer.Write($"texture{i}");
            writer.Write(i); // parameter
        }
        writer.Write((byte)0); // constant buffers
        writer.Write((byte)0); // vertex attributes
    }

    static void WriteVertexShader(BinaryWriter writer)
    {
        WriteCode(writer, isVertexShader: true, VertexCode);
        writer.Write((byte)0); // samplers
        writer.Write((byte)0); // constant buffers
        writer.Write((byte)3);
        WriteAttribute("place", VertexElementUsage.Position);
        WriteAttribute("tint", VertexElementUsage.Color);
        WriteAttribute("source", VertexElementUsage.TextureCoordinate);

        void WriteAttribute(string name, VertexElementUsage usage)
        {
            writer.Write(name);
            writer.Write((byte)usage);
            writer.Write((byte)0); // index
            writer.Write((short)0); // its location is asked of the program
        }
    }

    static void WriteCode(BinaryWriter writer, bool isVertexShader, string code)
    {
        writer.Write(isVertexShader);
        writer.Write(code.Length);
        writer.Write(Encoding.ASCII.GetBytes(code));
    }

    static void WriteTextureParameter(BinaryWriter writer, int index)
    {
        writer.Write(ObjectClass);
        writer.Write(Texture2DType);
        writer.Write($"texture{index}");
        writer.Write(""); // semantic
        writer.Write(0); // annotations
        writer.Write((byte)0); // rows
        writer.Write((byte)0); // columns
        writer.Write(0); // elements
        writer.Write(0); // members
    }

    static void WriteTechnique(BinaryWriter writer)
    {
        writer.Write(1);
        writer.Write("Batch");
        writer.Write(0); // annotations
        writer.Write(1); // passes
        writer.Write("");
        writer.Write(0); // annotations
        writer.Write(1); // vertex shader
        writer.Write(0); // pixel shader
        writer.Write(false); // no blend state of its own
        writer.Write(false); // no depth state
        writer.Write(false); // no rasterizer state
    }
}
