using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The middle of the lobby: where the player's character stands.</summary>
public sealed class LobbyRoom : Component
{
    public SceneObject place;

    public void Show()
    {
        GOHelper.destroyChildren(place);
        var figure = GOHelper.InstantiateCharacter(GlobalDataManager.UserData.userCharCode, place, new(0, 0), new(1), 0);
        figure.Play("IDLE", loop: true);
    }
}
