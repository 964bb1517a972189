using Microsoft.Xna.Framework.Graphics;

namespace Zuno.Engine;

/// <summary>Brings textures to the graphics device, and takes those away that no scene needs any longer.</summary>
sealed class TextureUploads(GraphicsDevice device)
{
    const int ScenesKept = 2; // so that the way from the lobby to a stage and back reads nothing anew

    readonly List<Texture> arriving = [];
    readonly List<Texture> uploaded = [];
    int scene;

    public void BeginScene()
    {
        scene++;
        for (var i = uploaded.Count - 1; i >= 0; i--)
        {
            if (uploaded[i].LastScene >= scene - ScenesKept)
                continue;
            uploaded[i].Unload();
            uploaded.RemoveAt(i);
        }
    }

    /// <summary>Reads a texture beside the game; some frames later it is there.</summary>
    public void Prepare(Texture texture)
    {
        texture.LastScene = scene;
        if (texture.Device != null || arriving.Contains(texture))
            return;
        texture.ReadAhead();
        arriving.Add(texture);
    }

    /// <summary>One texture a frame goes to the device, so that no frame takes long.</summary>
    public void UploadArrived()
    {
        for (var i = 0; i < arriving.Count; i++)
        {
            if (arriving[i].IsReading)
                continue;
            if (arriving[i].HasPixels)
                Upload(arriving[i]);
            arriving.RemoveAt(i);
            return;
        }
    }

    public Texture2D Upload(Texture texture)
    {
        texture.LastScene = scene;
        if (texture.Device == null)
        {
            var pixels = texture.TakePixels();
            (texture.Device, texture.IsOpaque) = (pixels.Upload(device), pixels.IsOpaque);
            uploaded.Add(texture);
        }
        return texture.Device;
    }
}
