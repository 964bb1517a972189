using Zuno.Engine;

namespace Zuno.Game;

/// <summary>One of the friends who might come along. The name of its picture ends in 1 when it is chosen, else in 0.</summary>
public sealed class SelectCharacter : Component
{
    public SpriteView img_Cha;
    public SceneObject img_Check;

    public void Choose(bool chosen)
    {
        img_Cha.SpriteName = img_Cha.SpriteName[..^1] + (chosen ? "1" : "0");
        img_Check.Active = chosen;
    }
}
