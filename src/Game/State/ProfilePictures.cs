using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The faces of social friends, downloaded once a run.</summary>
public static class ProfilePictures
{
    extension(UIManager lobby)
    {
        /// <summary>The picture of this social id, or null while it is on its way and when there is none.</summary>
        /// <param name="url">Where it lies; empty takes the address from the list of friends.</param>
        public Sprite? GetProfile(string snsId, string url = "")
        {
            if (lobby.list_Profile.TryGetValue(snsId, out var known))
                return known;
            if (url == "")
                url = lobby.list_SNSFriendInfo.Find(friend => friend.snsId == snsId)?.url ?? "";
            if (url == "")
                lobby.list_Profile[snsId] = null;
            else
                NetworkManager.instance.sendDownloadImg(url, texture => lobby.list_Profile[snsId] = texture == null ? null : DownloadedPictures.ToSprite(texture));
            return null;
        }
    }
}
