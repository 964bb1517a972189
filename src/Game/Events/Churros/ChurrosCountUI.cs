using Zuno.Engine;

namespace Zuno.Game;

/// <summary>The churros found in the running stage.</summary>
public sealed class ChurrosCountUI : Component
{
    public SpriteView m_churrosSprite;
    public ZNLabel m_countLabel;

    public void SetChurrosCount(int count) => m_countLabel.SetLiteral(StringHelper.toMonetaryString(count));
}
