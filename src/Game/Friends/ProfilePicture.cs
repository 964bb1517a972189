using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The picture of a player from a social account. Until it has arrived, and for players without one, something stands in its place.</summary>
public sealed class ProfilePicture : Component
{
    public SpriteView img_Profile;
    public SceneObject obj_Dummy;

    Routine? corProfile;

    static UIManager Lobby => UIManager.instance;

    /// <param name="snsId">Empty for a player without such an account.</param>
    /// <param name="url">Where the picture lies; empty takes the address from the list of friends.</param>
    public void Show(string snsId, string url = "")
    {
        // The row may have shown somebody else, whose picture is still on its way.
        corProfile?.Stop();
        if (snsId != "" && Lobby.list_Profile.TryGetValue(snsId, out var known) && known == null)
            Lobby.list_Profile.Remove(snsId);
        Set(snsId == "" ? null : Lobby.GetProfile(snsId, url));
        if (snsId != "" && !img_Profile.Object.Active)
            this.Restart(ref corProfile, CorProfile(snsId));
    }

    IEnumerator<Wait> CorProfile(string snsId)
    {
        yield return Wait.Until(() => Lobby.list_Profile.ContainsKey(snsId));
        Set(Lobby.list_Profile[snsId]);
    }

    void Set(Sprite? picture)
    {
        img_Profile.Sprite = picture;
        img_Profile.Object.Active = picture != null;
        obj_Dummy.Active = picture == null;
    }
}
