using Zuno.Engine;
using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Game;

/// <summary>Offers to raise the highest level of a character, for coins or by meeting it again in the gacha.</summary>
public sealed class CharacterBreakPanel : Component
{
    public BadgeEvent obj_CharBreakMax;
    public ZNLabel txt_CharBreakPrevLv;
    public ZNLabel txt_CharBreakNextLv;
    public ZNLabel txt_CharBreakCost;
    public Button obj_CharBreakGachaBtn;

    public void Show(CharacterData data)
    {
        var tables = MasterData.instance;
        obj_CharBreakMax.Set_Badge(GoodsBadgeType.MAX);
        txt_CharBreakPrevLv.Format("COM_LV", tables.getMaxLv(data.tierNo, data.breakCount));
        txt_CharBreakNextLv.SetLiteral(tables.getMaxLv(data.tierNo, data.breakCount + 1).ToString());
        txt_CharBreakCost.SetLiteral(StringHelper.toMonetaryString(tables.GetCharGradeData(data.tierNo)?.GetBreakCost(data.breakCount + 1) ?? 0));
        obj_CharBreakGachaBtn.IsEnabled = tables.GetCharInfoData(data.charCode) is not { gacha: not 1 };
    }
}
