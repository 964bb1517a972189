/*
 * Holds the rows of the pass as plain fields: seasons, levels, missions and premium offers. A
 * season names its groups in level_group, mission_group and premium_group_code, and the rows of
 * the other three types carry a group name in lvgroup, missiongroup and group_code. Several rows
 * can so belong to one season, and seasons can share a group.
 */
namespace Zuno.Tables;

/// <summary>A season of the pass.</summary>
public sealed class DBZnPassData
{
    public int znpassid;
    public int start;
    public string znpassname;
    public string znpass_atlas;
    public int period;
    public int max_lv;
    public string level_group;
    public string mission_group;
    public string premium_group_code;
    public string premium_sell_group;
    public int premium_sell_count;
    public string premium_sell_stringkey;
    public string premium_active_speech;
    public int znpoint_purchase_count;
    public string znpoint_cost_type;
    public string znpoint_cost_code;
    public int znpoint_cost_count;
}

/// <summary>A level of the pass with its free and its premium reward.</summary>
public sealed class DBZnPassLevelData
{
    public string lvgroup;
    public int lv;
    public int needpt;
    /// <summary>
    /// The free and the premium reward stand side by side in one row, so a row has room for one of
    /// each.
    /// </summary>
    public string free_rw_type;
    public string free_rw_code;
    public int free_rw_count;
    public string premium_rw_type;
    public string premium_rw_code;
    public int premium_rw_count;
    public int show_up;
}

/// <summary>A mission of the pass with its rewards.</summary>
public sealed class DBZnPassMissionData
{
    public string missiongroup;
    public string missiontype;
    public string missioncode;
    public int missionvalue;
    public string free_mission_rw_type;
    public string free_mission_rw_code;
    public int free_mission_rw_count;
    public string premium_mission_rw_type;
    public string premium_mission_rw_code;
    public int premium_mission_rw_count;
}

/// <summary>A premium offer of the pass.</summary>
public sealed class DBZnPassPremiumData
{
    public string group_code;
    public string pg_code;
    public int limited_lv;
    public int upgrade_lv;
    public int discountpoint;
    public string pricetype;
    /// <summary>
    /// Text, so it can't be compared or summed as a number without parsing.
    /// </summary>
    public string price;
    public string billing_code_ios;
    public string billing_code_android;
}
