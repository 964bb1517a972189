using Zuno.Engine;

namespace Zuno.Game;

/// <summary>A character of the limited gacha: bright as long as the player hasn't met it.</summary>
public sealed class GachaLimitedCharacterItem : CharacterCell
{
    public SceneObject m_ownObj;

    public void Set_CharacterInfo(int index, string charCode, bool isOwned)
    {
        if (MasterData.instance.GetCharInfoData(charCode) is not { } row)
            return;
        Show(index, row, isBright: !isOwned);
        m_ownObj.Active = isOwned;
    }
}
