namespace Zuno.Tables;

/// <summary>A speech bubble of the lobby: when it shows, where it leads, what it gives.</summary>
public sealed class DBBubbleConditionData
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
    public string rewardtype1;
    public string rewardcode1;
    public int rewardcount1;
    public string rewardtype2;
    public string rewardcode2;
    public int rewardcount2;
    public string rewardtype3;
    public string rewardcode3;
    public int rewardcount3;
    public string rewardtype4;
    public string rewardcode4;
    public int rewardcount4;
    public string rewardtype5;
    public string rewardcode5;
    public int rewardcount5;
    public string rewardtype6;
    public string rewardcode6;
    public int rewardcount6;
}

/// <summary>A named value of the speech bubbles.</summary>
public sealed class DBBubbleConfigData
{
    public string bb_key;
    public int bb_value;
}
