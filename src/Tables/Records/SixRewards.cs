/*
 * Gives row types that carry several rewards one common set of fields and one way to walk them. A
 * derived type inherits the numbered fields, and Rewards turns them into a sequence of type, code
 * and count, so callers needn't know the numbers.
 */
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

    /// <summary>Those that are there, in order.</summary>
    public IEnumerable<(string Type, string Code, int Count)> Rewards()
    {
        // Only the type decides; code and count are passed on unchecked. A gap doesn't end the
        // sequence: with types 1 and 3 filled it yields two rewards, without their place numbers.
        if (!string.IsNullOrEmpty(rewardtype1))
            yield return (rewardtype1, rewardcode1, rewardcount1);
        if (!string.IsNullOrEmpty(rewardtype2))
            yield return (rewardtype2, rewardcode2, rewardcount2);
        if (!string.IsNullOrEmpty(rewardtype3))
            yield return (rewardtype3, rewardcode3, rewardcount3);
        if (!string.IsNullOrEmpty(rewardtype4))
            yield return (rewardtype4, rewardcode4, rewardcount4);
        if (!string.IsNullOrEmpty(rewardtype5))
            yield return (rewardtype5, rewardcode5, rewardcount5);
        if (!string.IsNullOrEmpty(rewardtype6))
            yield return (rewardtype6, rewardcode6, rewardcount6);
    }
}
