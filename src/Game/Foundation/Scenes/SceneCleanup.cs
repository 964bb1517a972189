namespace Zuno.Game;

/// <summary>What is forgotten when a scene is left. Each part of the game adds its own; the steps run in their order.</summary>
public sealed class SceneCleanup
{
    readonly List<(Step Step, Action Forget)> parts = [];

    public enum Step { Stage, Bundles, LobbyPanels, CharacterList, LobbyLists }

    public void Add(Step step, Action forget) => parts.Add((step, forget));

    public void Run(Step step)
    {
        foreach (var part in parts)
        {
            if (part.Step == step)
                part.Forget();
        }
    }
}
