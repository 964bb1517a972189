using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The middle of the lobby, where the player's character stands.</summary>
public sealed class LobbyRoom : Component
{
    const float Size = 0.74f;

    public SceneObject place;

    /// <summary>The character waves once, then it is at home.</summary>
    public void SetRoom()
    {
        GOHelper.destroyChildren(place);
        FigureView? figure = null;
        figure = GOHelper.InstantiateCharacter(GlobalDataManager.UserData.userCharCode, place, default, new(Size), 0, _ => figure!.Play("IDLE", loop: true));
        figure.Play("TODAY", loop: false);
        EpisodeManager.Find<PanelUIBottom>()?.SetDecoIcon(World.Services.Preferences.GetInt("RoomPage"));
    }
}
