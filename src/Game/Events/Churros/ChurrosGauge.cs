using Zuno.Engine;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>All churros that the player has found, with the gifts on the way. New ones make it grow.</summary>
public sealed class ChurrosGauge : Component
{
    const float GrowSeconds = 1.6f;

    public SpriteView m_gaugeSprite;
    public SceneObject m_gaugeParticle, m_rewardTr;

    readonly List<ChurrosRewardIconItem> gifts = [];
    float m_gaugeMaxWidth;
    int most = 1;

    public void Show(FindingChurrosEvent churros, BundlePath skin)
    {
        var data = MasterData.instance;
        if (m_gaugeMaxWidth == 0)
            m_gaugeMaxWidth = m_gaugeSprite.Size.X;
        most = int.TryParse(data.Settings.FindEventText(churros.eventCode, "FC_CHURROS_REWARD_MAX"), out var full) ? Math.Max(1, full) : 1;
        GOHelper.destroyChildren(m_rewardTr);
        gifts.Clear();
        var rows = data.GetChurrosRewardData(data.Settings.FindEventText(churros.eventCode, "FC_CHURROS_REWARD") ?? "") ?? [];
        foreach (var row in rows.Values)
        {
            var gift = World.Layouts.Load("item/ChurrosRewardIconItem")!.Instantiate(m_rewardTr).Get<ChurrosRewardIconItem>()!;
            gift.Object.Position = new(WidthOf(row.fc_churros_need), 0);
            gift.Init(row, skin);
            gifts.Add(gift);
        }
        m_gaugeParticle.Active = false;
        SetWidth(WidthOf(churros.rewards is { Count: > 0 } ? churros.churros - churros.gettingChurros : churros.churros));
    }

    /// <summary>Grows by what was found since the last visit, and lights the gifts that it reaches.</summary>
    public IEnumerator<Wait> Grow(FindingChurrosEvent churros)
    {
        var before = churros.churros - churros.gettingChurros;
        if (churros.rewards is not { Count: > 0 } || churros.gettingChurros <= 0 || before >= most)
            yield break;
        m_gaugeParticle.Active = true;
        yield return Object.Count(before, churros.churros, GrowSeconds, found =>
        {
            SetWidth(WidthOf(found));
            foreach (var gift in gifts)
            {
                if (gift.Need > before && gift.Need <= found)
                    gift.ShowParticle();
            }
        }).With(Ease.OutQuad);
        m_gaugeParticle.Active = false;
    }

    float WidthOf(float churros) => Math.Clamp(churros / most, 0, 1) * m_gaugeMaxWidth;

    void SetWidth(float width)
    {
        m_gaugeSprite.Size = m_gaugeSprite.Size with { X = width };
        m_gaugeParticle.Position = new(width, 0);
    }
}
