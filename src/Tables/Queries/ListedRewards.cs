namespace Zuno.Tables;

/// <summary>Rewards that a row lists in numbered columns, such as producttype1, productcode1 and chargecount1.</summary>
public static class ListedRewards
{
    /// <summary>What is in a package.</summary>
    public static List<(string Type, string Code, int Count)> Products(this DBShopPackageData row) => Read(row, "producttype", "productcode", "productcount");

    /// <summary>What a promotion or a coupon brings.</summary>
    public static List<(string Type, string Code, int Count)> Gifts(this PromotionData row) => Read(row, "producttype", "productcode", "chargecount");

    /// <summary>Those that are there, in order.</summary>
    static List<(string Type, string Code, int Count)> Read(object row, string type, string code, string count)
    {
        var found = new List<(string, string, int)>();
        for (int number = 1; row.GetType().GetField(type + number) is { } column; number++)
            if (column.GetValue(row) is string { Length: > 0 } name)
                found.Add((name, (string)Value(code + number), (int)Value(count + number)));
        return found;

        object Value(string column) => row.GetType().GetField(column)!.GetValue(row)!;
    }
}
