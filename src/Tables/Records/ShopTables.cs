/*
 * Holds the rows of the package shop as plain public fields, with no logic or checks of their own.
 * Tabs and packages both carry a pg_group, by which a package can be matched to its tab, and an
 * order number for sorting. A package row keeps its look, condition, price and eight product
 * places side by side, so its reader has to put the related fields together.
 */
namespace Zuno.Tables;

/// <summary>A tab of the package shop.</summary>
public sealed class DBShopPackageGroup
{
    public string pg_group;
    public int pg_group_order;
    public string pg_group_stringkey;
}

/// <summary>A package of the shop: look, condition, price and contents.</summary>
public sealed class DBShopPackageData
{
    public string pg_code;
    public string pg_name;
    public string coupon_code;
    public string pg_group;
    public int pg_order;
    public int item_count;
    public string ui_type;
    public string ui_top_url;
    public string ui_bg;
    public string ui_item_bg;
    public string ui_item_bg_round;
    public string ui_outline_tint;
    public string ui_title_tint;
    public string ui_titlestroke_tint;
    public string desc_tint;
    public string desc;
    public string ui_btn_name;
    public string ui_btn_tint;
    public string ui_btn_outline_tint;
    public string imageurl;
    public string stringkeytitle;
    public string stringkeygiftbox;
    public string pg_condition;
    public int conditionvalue_integer;
    public string conditionvalue_text;
    public string buytype;
    public int buytime;
    public string pricetype;
    /// <summary>
    /// Text, unlike discountpoint, so it has to be parsed before anyone calculates with it.
    /// </summary>
    public string price;
    public int discountpoint;
    public string billing_code_ios;
    public string billing_code_android;
    /// <summary>
    /// Three fields with the same number belong together. Nothing here walks the eight places, so a
    /// reader has to name the fields of each.
    /// </summary>
    public string producttype1;
    public string productcode1;
    public int productcount1;
    public string producttype2;
    public string productcode2;
    public int productcount2;
    public string producttype3;
    public string productcode3;
    public int productcount3;
    public string producttype4;
    public string productcode4;
    public int productcount4;
    public string producttype5;
    public string productcode5;
    public int productcount5;
    public string producttype6;
    public string productcode6;
    public int productcount6;
    public string producttype7;
    public string productcode7;
    public int productcount7;
    public string producttype8;
    public string productcode8;
    public int productcount8;
}
