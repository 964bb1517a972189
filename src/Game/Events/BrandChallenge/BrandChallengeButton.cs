using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The brand challenge in the lobby: it invites to choose stages, then counts down until there are new ones.</summary>
public sealed class BrandChallengeButton : Component, ISpecialEventButton
{
    public SpriteView img_Title;
    public ZNLabel txt_Title;
    public EndBell bell;

    Routine? time;

    public void Show(ToC_lounge reply) => Show();

    /// <summary>Shows how far the player is.</summary>
    public void Show()
    {
        var challenge = BrandChallengeEvent.Record.Now;
        Object.Active = challenge != null;
        time?.Stop();
        if (challenge == null)
            return;
        var left = challenge.stageState == ZnChallengeEvent.Choosing ? 0 : Remaining.Of(challenge.stageRemainTime, challenge.packetTime);
        img_Title.SpriteName = left <= 0 ? "img_submenu_05" : challenge.stageState == ZnChallengeEvent.Done ? "img_submenu_06" : "img_submenu_01";
        bell.Show(left);
        if (left <= 0)
        {
            txt_Title.SetKey("CH_ICN");
            return;
        }
        this.Restart(ref time, Countdown.timeCheck(World.Time.UnixNow, left, txt_Title, Show, isMSstr: true));
    }

    public void Clicked_ZNChallenge() => GameEvents.Current.Enter("EV_ZNCHALLENGE");
}
