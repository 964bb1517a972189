using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The player's place in a ranked challenge.</summary>
public sealed class PanelChallenge : Component
{
    public void Clicked_Back() => SceneManager.instance.ChangeScene("Episode");
}
