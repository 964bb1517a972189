using Zuno.Engine;

namespace Zuno.Game;

/// <summary>What the mask boxes of all leagues may hold.</summary>
public sealed class PopupCheerUpMaskReward : Popup
{
    public SceneObject m_body;

    public void Init()
    {
        HoldBackKey();
        var leagues = m_body.GetAllBelow<CheerUpMaskRewardItem>();
        for (var i = 0; i < leagues.Count; i++)
            leagues[i].Init(i + 1);
    }
}
