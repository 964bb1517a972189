using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A postcard invites to the new season.</summary>
public sealed class PopupSeasonEventJoin : Invitation
{
    public SpriteView img_Season, img_Deco, img_timeBg;
    public SceneObject obj_Friends;

    public void Init(SeasonEventData season, Action<bool> answered)
    {
        var skin = EventAtlas.Of(season.eventCode, "SE_ATLAS", "season", "popup");
        skin.Dress(img_Season, "season_join", makePixelPerfect: true);
        skin.Dress(img_Deco, "season_join_deco", makePixelPerfect: true);
        skin.Dress(img_timeBg, "time_bg");
        SeasonEvent.ShowFriends(obj_Friends, season.eventCode);
        Show(season.SecondsLeft, answered);
    }
}
