namespace Zuno.Tables;

/// <summary>A speech bubble of the lobby: when it shows, where it leads, what it gives.</summary>
public sealed class DBBubbleConditionData : SixRewards
{
    public string bb_condition_key;
    public int bb_order;
    public string bb_position;
    public string bb_type;
    public int bb_cooltime;
    public string bb_char;
    public int bb_string_count;
    public string bb_go;
    public int repre_reward;
    public string box_img;
}

/// <summary>A named value of the speech bubbles.</summary>
public sealed class DBBubbleConfigData
{
    public string bb_key;
    public int bb_value;
}
