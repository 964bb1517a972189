using Zuno.Engine;

namespace Zuno.Game;

/// <summary>In a scene of a developer: leads straight into a stage, without a loading screen.</summary>
public sealed class ToGameScene : Component
{
    /// <summary>A stage file without its ending.</summary>
    public string episodename { get; set; } = "";

    /// <summary>The stage in it, from 1.</summary>
    public int mapIndex { get; set; } = 1;

    protected override void OnStarted()
    {
        (GlobalDataManager.episodeFilename, GlobalDataManager.mapIndex) = (episodename, mapIndex);
        World.Scenes.Load("Ingame");
    }
}
