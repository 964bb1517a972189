namespace Zuno.Game;

public static partial class GOHelper
{
    const string NameWithCount = "COM_PRODUCTNM_01";

    /// <summary>The name of a reward of which only the code is known.</summary>
    public static string GetRewardText(string _code)
    {
        _code = WithoutApply(_code);
        if (Begins("C_"))
            return CharacterName(_code);
        if (Begins("IT_") || Begins("BS_") || Begins("EXP_POTION_"))
            return Text(_code + "_NM");
        if (Begins("HEART_"))
            return HeartText(hearts => _code.Contains(hearts));
        if (_code.Contains("SALETICKET"))
            return SaleTicketName(_code);
        return _code.Contains("deco_") ? DecoName(_code, "COM_DECOITEM") : Text("COM_" + _code);

        bool Begins(string prefix) => _code.StartsWith(prefix, StringComparison.Ordinal);
    }

    /// <summary>The name of a reward.</summary>
    public static string GetRewardText(string _type, string _code)
    {
        (_type, _code) = Normalise(_type, _code);
        return _type switch
        {
            "RUBY" or "HEART" or "COIN" or "DECO" or "AMETHYST" or "ZNPOINT" => Text("COM_" + _type),
            "TICKET" => TicketName(_code),
            "ITEM" or "BOOST" or "EXP_POTION" => Text(_code + "_NM"),
            "CHAR" => CharacterName(_code),
            "HEART_FREE" => HeartText(hearts => _code == hearts),
            "SALETICKET" => SaleTicketName(_code),
            "DECO_ITEM" => DecoName(_code, "DECO_ITEM_NM"),
            _ => Text("COM_" + _code),
        };
    }

    /// <summary>The name of a reward and how many there are. What there is only one of comes without a number.</summary>
    public static string GetRewardText(string _type, string _code, int _cnt)
    {
        (_type, _code) = Normalise(_type, _code);
        return _type switch
        {
            "RUBY" => Text("COM_PRODUCTNM_11", _cnt),
            "HEART" => Text("COM_PRODUCTNM_31", _cnt),
            "COIN" => Text("COM_PRODUCTNM_21", _cnt),
            "AMETHYST" or "ZNPOINT" or "DECO" => Text(NameWithCount, Text("COM_" + _type), _cnt),
            "TICKET" => Text(NameWithCount, TicketName(_code), _cnt),
            "ITEM" or "BOOST" or "EXP_POTION" => Text(NameWithCount, Text(_code + "_NM"), _cnt),
            "SALETICKET" => SaleTicketName(_code) is { Length: > 0 } name ? Text(NameWithCount, name, _cnt) : "",
            "CHAR" or "HEART_FREE" or "DECO_ITEM" => GetRewardText(_type, _code),
            _ => Text("COM_" + _code),
        };
    }

    /// <summary>The number beside the icon of a reward: "x3", for hearts a time, for a decoration its name.</summary>
    /// <param name="monetary">Writes "1,500".</param>
    public static string GetRewardCnt(string _type, string _code, int _cnt, bool monetary = false) => _type switch
    {
        "HEART_FREE" or "HEART_FREE_APPLY" => GetHeartFreeTime(_code),
        "DECO_ITEM" => DecoName(_code, "DECO_ITEM_NM"),
        _ => monetary ? StringHelper.toMonetaryString(_cnt) : $"x{_cnt}",
    };

    static string CharacterName(string charCode) => MasterData.instance.GetCharInfoData(charCode) is { } row ? Text(row.charcode) : "";

    static string TicketName(string code) => MasterData.instance.getString("COM_" + code) ?? Text("COM_TICKET_CG");

    static string HeartText(Predicate<string> isMeant)
    {
        var hearts = Array.Find(unlimitedHearts, hearts => isMeant(hearts.Code));
        return hearts.Key == null ? "" : Text(hearts.Key, hearts.Number);
    }

    static string SaleTicketName(string code) =>
        Array.Find(["30", "40", "50"], percent => code.Contains("_" + percent)) is { } found ? Text("MT_DISCOUNT_RUBY_" + found) : "";

    /// <param name="otherwise">Names one without a name by its room.</param>
    static string DecoName(string code, string otherwise) => MasterData.instance.getString(code)
        ?? Text(otherwise, int.TryParse(MasterData.instance.GetRoomDecoData(code)?.roomid, out var room) ? room : 0);

    static string Text(string key, params object?[] arguments) => StringHelper.Format(MasterData.instance.getString(key) ?? "", arguments);
}
