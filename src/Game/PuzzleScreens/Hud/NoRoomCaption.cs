using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>Tells that the piece fits nowhere, while a single block is handed out.</summary>
public sealed class NoRoomCaption : Component, IStagePart
{
    public SceneObject caption;

    public void NoRoomHelp(bool active) => caption.Active = active;
}
