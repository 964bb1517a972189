using System.Globalization;
using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>Who cheers in which round, and by how many percent each of the player's characters raises the score:
/// for all characters of its family, for its own level, and for the stars of the map.</summary>
public sealed class CheerTeam(ToC_cheerupscene scene)
{
    public const int Rounds = 10;

    /// <summary>What each family adds, by its letters, and what the stars add; not rounded yet.</summary>
    public Dictionary<string, float> BuddysScore { get; } = [];

    public float EpisodeScore { get; private set; }

    /// <summary>The characters of the rounds that have one.</summary>
    public List<CheerUpRoundChar> RoundCharList { get; } = [];

    /// <summary>The strongest for the rounds that weren't played yet, the best one first.</summary>
    public List<CheerUpRoundChar> RecommendCharList { get; private set; } = [];

    /// <summary>The captain of now, until <see cref="SecondsLeft"/> is over; null after the last one.</summary>
    public CheerUpLeader? Captain => scene.leader?.Find(static captain => SecondsLeft(captain) > 0);

    /// <summary>By how much the family of the captain cheers louder.</summary>
    public static int CaptainMultiple => MasterData.instance.Settings.Value("CU_BONUS_PT_MULTIPLE");

    public static long SecondsLeft(CheerUpLeader captain) => Remaining.Of(captain.remainTime, captain.packetTime);

    /// <summary>Whether a character belongs to the family of the captain.</summary>
    public static bool IsOfCaptain(string charCode) =>
        CheerUpState.Now.m_cheerLeaderType is { Length: > 0 } captain && charCode.Contains(captain, StringComparison.Ordinal);

    public CheerUpRoundChar? In(int round) => RoundCharList.Find(friend => friend.roundNo == round);

    /// <summary>Counts everything anew: another captain cheers, a character has grown, or the rounds have changed.</summary>
    public void Count()
    {
        CheerUpState.Now.m_cheerLeaderType = Captain?.charType ?? CheerUpState.Now.m_cheerLeaderType;
        SetBuddysScore();
        SetRoundChar();
    }

    /// <summary>Puts other characters into rounds, as the server has agreed.</summary>
    public void Take(List<CheerUpRound>? rounds)
    {
        scene.rounds ??= [];
        foreach (var changed in rounds ?? [])
        {
            if (scene.rounds.Find(round => round.roundNo == changed.roundNo) is { } known)
                known.charCode = changed.charCode;
            else
                scene.rounds.Add(new() { roundNo = changed.roundNo, charCode = changed.charCode });
        }
        SetRoundChar();
    }

    /// <summary>A gift was won: a friend can cheer from now on.</summary>
    public void Take(EventReward gift)
    {
        if (gift.friend is not { } friend)
            return;
        scene.buddys ??= [];
        scene.buddys.RemoveAll(known => known.charCode == friend.charCode);
        scene.buddys.Add(new() { charCode = friend.charCode, level = friend.level, breakCount = friend.breakCount });
        Count();
    }

    /// <summary>All characters that can cheer, with the round that each has.</summary>
    public List<CheerUpRoundChar> All() => [.. (scene.buddys ?? []).Select(WithRound).OfType<CheerUpRoundChar>()];

    /// <summary>Whoever has cheered in this set rests until the next one.</summary>
    public bool HasCheered(CheerUpRoundChar friend) => friend.roundNo != 0 && friend.roundNo < scene.roundNo;

    public void SetRecommendChar()
    {
        Count();
        RecommendCharList = [.. All().Where(friend => !HasCheered(friend)).OrderByDescending(static friend => friend.totalPercent).Take(Rounds)];
    }

    void SetBuddysScore()
    {
        var data = MasterData.instance;
        EpisodeScore = scene.episodeStar / (float)data.Settings.Value("CU_BONUS_PT_STAR") + 1;
        BuddysScore.Clear();
        foreach (var family in data.charBasicData)
        {
            var members = (scene.buddys ?? []).FindAll(friend => friend.charCode.Contains(family.chartype, StringComparison.Ordinal));
            if (members.Count == 0)
                continue;
            var score = members.Sum(static friend => friend.level) / (float)data.Settings.Value("CU_BONUS_PT_CHAR") + 1;
            BuddysScore[family.chartype] = family.chartype == CheerUpState.Now.m_cheerLeaderType ? CaptainMultiple * score : score;
        }
    }

    void SetRoundChar()
    {
        RoundCharList.Clear();
        foreach (var round in scene.rounds ?? [])
        {
            if (scene.buddys?.Find(friend => friend.charCode == round.charCode) is { } friend && Power(friend, round.roundNo) is { } cheering)
                RoundCharList.Add(cheering);
        }
    }

    /// <summary>A copy, which a suggestion may put into another round.</summary>
    CheerUpRoundChar? WithRound(CheerUpBuddy friend) => Power(friend, scene.rounds?.Find(round => round.charCode == friend.charCode)?.roundNo ?? 0);

    /// <summary>Null for a character that the tables don't know.</summary>
    CheerUpRoundChar? Power(CheerUpBuddy friend, int round)
    {
        if (MasterData.instance.GetCharInfoData(friend.charCode) is not { } row || !BuddysScore.TryGetValue(row.chartype, out var family))
            return null;
        var power = new CheerUpRoundChar
        {
            roundNo = round,
            level = friend.level,
            breakCount = friend.breakCount,
            charCode = friend.charCode,
            charPercent = AsShown(family),
            costumPercent = AsShown(PopupGameStart.computeSkillScoreBonus(row.tier, friend.level)),
            episodePercent = AsShown(EpisodeScore),
        };
        power.totalPercent = power.episodePercent + (power.costumPercent + power.charPercent);
        return power;
    }

    /// <summary>What the player reads is what counts.</summary>
    static float AsShown(float percent) => float.Parse(percent.ToString("F1", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);
}
