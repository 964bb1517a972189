using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>What the player has collected in an event, with the gifts on the way. What came since the last visit makes it grow.</summary>
public sealed class CollectGauge : Component
{
    /// <summary>What the whole gauge would take to fill.</summary>
    const float FillSeconds = 3.3f;

    public ProgressBar m_gaugeProgress;
    /// <summary>Stands where the gauge begins; the gifts and the glow at its head are in it.</summary>
    public SceneObject m_gaugeTr;
    public SceneObject m_gaugeEffectObj;

    readonly List<CollectRewardIconItem> gifts = [];
    int before, now, most = 1;

    /// <summary>The length of the full gauge.</summary>
    public float Width { get; set; }

    /// <summary>Around the pictures and the numbers of the gifts, where the skin has colours for them.</summary>
    public (Color Picture, Color Count)? Outlines { get; set; }

    /// <param name="before">What the player had at the last visit, and has now.</param>
    /// <param name="most">What fills the gauge.</param>
    public void Show(int before, int now, int most)
    {
        (this.before, this.now, this.most) = (before, now, Math.Max(1, most));
        foreach (var gift in gifts)
            gift.Object.Destroy();
        gifts.Clear();
        m_gaugeEffectObj.Active = false;
        m_gaugeProgress.Value = Share(before);
    }

    /// <param name="need">What it takes to get it.</param>
    public void Add(EventReward reward, int need, BundlePath skin)
    {
        var gift = World.Layouts.Load("item/CollectRewardIconItem")!.Instantiate(m_gaugeTr).Get<CollectRewardIconItem>()!;
        gift.Object.Position = new(Share(need) * Width, 0);
        gift.Init(reward, need, skin, Outlines);
        gifts.Add(gift);
    }

    public IEnumerator<Wait> Grow()
    {
        var (from, to) = (Share(before), Share(now));
        if (from >= to)
            yield break;
        m_gaugeEffectObj.Active = true;
        yield return Object.Count(from, to, (to - from) * FillSeconds, value =>
        {
            m_gaugeProgress.Value = value;
            m_gaugeEffectObj.Position = new(value * Width, 0);
            foreach (var gift in gifts)
            {
                if (gift.Need > before && Share(gift.Need) <= value)
                    gift.ShowParticle();
            }
        });
        m_gaugeEffectObj.Active = false;
    }

    float Share(int count) => Math.Clamp(count / (float)most, 0, 1);
}
