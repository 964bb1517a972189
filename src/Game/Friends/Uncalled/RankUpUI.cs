using System.Numerics;
using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>The player overtakes a friend in a ranking: they change places.</summary>
public sealed class RankUpUI : Component
{
    const float ChangeDelaySeconds = 1.1f, ChangeSeconds = 0.6f, FireworksDelaySeconds = 2.5f, LeaveDelaySeconds = 4.5f, LeaveSeconds = 0.3f;

    public BottomRankItem item_Me, item_Other;

    public void Show(RankData me, RankData other)
    {
        Stand(item_Me, me, "JOY", item_Other.Object.Position);
        Stand(item_Other, other, "FAIL", item_Me.Object.Position);
        SoundManager.instance.PlaySound("fanfare_rankup");
        SoundManager.instance.PlaySound("rankup_sfx", delay: ChangeDelaySeconds);
        SoundManager.instance.PlaySound("rankup_fireworks", delay: FireworksDelaySeconds);
        Object.FadeTo(0, LeaveSeconds).OnEnd(Object.Destroy).Delay = LeaveDelaySeconds;
    }

    static void Stand(BottomRankItem item, RankData player, string animation, Vector2 next)
    {
        item.Set_Rank(player);
        item.figure.Object.Active = true;
        GOHelper.SetCharacter(item.figure, player.charCode);
        item.figure.Play(animation, loop: true);
        item.Object.MoveTo(next, ChangeSeconds).Delay = ChangeDelaySeconds;
    }
}
