using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The ground of an episode's map.</summary>
public sealed class EpisodeBG : Component
{
    public SpriteView texture;

    /// <param name="index">The episode, from 0.</param>
    public void Set_EpBG(int index)
    {
        Object.Name = $"IMG_BG_{index + 1}";
        var name = $"episode_BG_{index + 1}";
        if (texture.SpriteName != name)
            GOHelper.ChangeSprite(texture, "episodebg", "episodebg", piece: false, "Textures/episodebg", name, makePixelPerfect: false);
    }
}
