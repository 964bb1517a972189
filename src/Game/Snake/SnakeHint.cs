namespace Zuno.Game;

/// <summary>A line that spurs the player on: a gift that can be taken, or what is missing for the next gift or the next place.</summary>
sealed record SnakeHint(string Key, params object[] Arguments)
{
    const string GiftToTake = "MG_SPEECH_GET_GIFT";

    /// <summary>It tells of a gift that can be taken now.</summary>
    public bool IsOfGift => Key == GiftToTake;

    static UserData User => GlobalDataManager.UserData;

    /// <param name="medals">Those of the run that aren't booked yet.</param>
    /// <param name="besideGifts">A gift that is ready can be taken where it shows; elsewhere only what is ahead spurs on.</param>
    public static SnakeHint? For(int medals = 0, bool besideGifts = false)
    {
        var state = SnakeState.Current;
        if (state.OpenGifts.FirstOrDefault() is { } gift)
        {
            var (reward, missing) = (GOHelper.GetRewardText(gift.rewardcode), gift.needcakecount - User.userMedal - medals);
            if (missing > 0)
                return new("MG_SPEECH_GIFT_NEED_MEDAL", missing, reward);
            if (besideGifts)
                return new(GiftToTake, reward);
        }
        if (state.miniGameTargetRank is not { } target)
            return null;
        var behind = target.totalMedal - User.userTotalMedal - medals;
        return target.rank switch
        {
            1 when behind > 0 => new("MG_SPEECH_RANK_IN100", behind),
            2 when behind < 0 => new("MG_SPEECH_RANK_1", -behind),
            > 2 when behind > 0 => new("MG_SPEECH_RANK_OUT100", behind),
            _ => null,
        };
    }

    /// <summary>What more medals would bring.</summary>
    /// <param name="multiplied">The medals of the run with the best chance.</param>
    /// <param name="continued">The player has gone on after a crash before.</param>
    public static SnakeHint? ForChance(int medals, int multiplied, bool continued)
    {
        var state = SnakeState.Current;
        if (state.OpenGifts.FirstOrDefault() is { } gift)
        {
            var (reward, missing) = (GOHelper.GetRewardText(gift.rewardcode), gift.needcakecount - User.userMedal);
            if (missing > multiplied)
                return new("MG_SPEECH_GIFT_AD_01", missing - multiplied, reward, missing - medals);
            if (continued)
                return new("MG_SPEECH_GIFT_AD_02", reward);
        }
        if (state.miniGameTargetRank is not { } target)
            return (state.miniGameMyRank?.rank ?? 0) switch { < 2 => null, <= 100 => new("MG_SPEECH_RANK_AD_04"), _ => new("MG_SPEECH_RANK_AD_03") };
        var behind = target.totalMedal - User.userTotalMedal;
        return target.rank switch
        {
            1 => behind <= multiplied ? new("MG_SPEECH_RANK_AD_04") : new("MG_SPEECH_RANK_AD_02", behind - multiplied, behind - medals),
            2 => behind >= multiplied ? null : new("MG_SPEECH_RANK_AD_05", multiplied - behind, medals - behind),
            _ => behind <= multiplied ? new("MG_SPEECH_RANK_AD_03") : new("MG_SPEECH_RANK_AD_01", behind - multiplied, behind - medals),
        };
    }
}
