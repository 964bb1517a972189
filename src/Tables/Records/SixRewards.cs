namespace Zuno.Tables;

/// <summary>The rewards of a row, up to six; a place without one has an empty type.</summary>
public abstract class SixRewards
{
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
