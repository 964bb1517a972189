using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>How a play ended.</summary>
/// <param name="Buddy">The character that played, with what it learned.</param>
readonly record struct Outcome(OpenPlay Play, bool IsCleared, int Stars, int Score, CharacterData? Buddy);

/// <summary>Ends plays of all modes and books what every mode brings.</summary>
static class PlayEnds
{
    /// <summary>More than any stage gives; a report beyond it is cut. Scores are measured in three-star scores.</summary>
    const int MostCoins = 3000, MostHearts = 5, MostScores = 50, MostDeeds = 500;

    /// <summary>What part of the three-star score a second star takes, in percent.</summary>
    const int SecondStarPercent = 75;

    extension(Player player)
    {
        public Outcome End(PlayMode mode, ToS_stageresult report)
        {
            var play = player.Playing(mode);
            player.Set(new OpenPlay());
            var isCleared = report.stopFlag == 0 && (report.missionFlag == 1 || IsAgainstTheClock(mode));
            var score = Math.Clamp(report.score, 0, player.MostScore(play));
            // A round of cheer-up begins without the failures of before, so it doesn't tell how many there are.
            if (mode != PlayMode.CheerUp && player.Characters.Owned.TryGetValue(play.Character, out var character))
                character.SkillFails = Math.Max(0, report.skillFailCount);
            if (report.stopFlag == 0)
                player.Count(report, score);
            if (!isCleared)
                return new(play, false, 0, score, player.Character(play.Character));

            player.BookFindings(play, report);
            // The waves report the coins of the whole run.
            var coins = Math.Clamp(report.acqCoin - play.CoinsBooked, 0, MostCoins);
            player.Wallet.Coin.Free += coins;
            if (PaysForClears(mode))
                player.Wallet.Coin.Free += player.Settings.Value("clear_coin") * (100 + player.SkillCoinPercent(play, report)) / 100;
            if (play.CostHeart && !HasEntryPrice(mode) && !player.HeartsAreFull)
                player.AddHearts(1);
            player.Give("HEART", "HEART", Math.Clamp(report.acqHeart, 0, MostHearts));
            var buddy = player.Train(play.Character, player.Settings.Value("clear_exp"));
            var stars = player.Stars(play, score);
            player.Did(Deed.Stage);
            player.Did(Deed.Star, stars);
            player.Did(Deed.Star3, stars / 3);
            player.Did(Deed.Coin, coins);
            return new(play, true, stars, score, buddy);
        }

        /// <summary>What was done in the stage counts, won or not.</summary>
        void Count(ToS_stageresult report, int score)
        {
            player.Did(Deed.Line, Math.Min(report.lineCrushes, MostDeeds));
            player.Did(Deed.Bomb, Math.Min(report.blackBomb + report.redBomb + report.fireBomb, MostDeeds));
            player.Did(Deed.Combo, Math.Min(report.topComboCount, MostDeeds));
            player.Did(Deed.Special, Math.Min(report.specialBlocks, MostDeeds));
            player.Did(Deed.Score, score);
        }

        /// <summary>Some characters win coins with a clear; the roll is reported as a count of failures that begins anew.</summary>
        int SkillCoinPercent(OpenPlay play, ToS_stageresult report) => report.skillFailCount == 0 && player.Characters.Owned.TryGetValue(play.Character, out var character)
            ? player.Tables.charInfoData[play.Character].ClearCoinPercent(character.Breaks)
            : 0;

        int MostScore(OpenPlay play) => player.Realm.Stage(play.Episode, play.Record) is { star3point: > 0 } stage
            ? (int)Math.Min((long)stage.star3point * MostScores, int.MaxValue)
            : int.MaxValue;

        /// <summary>One star for any clear, two and three by the stage's three-star score.</summary>
        int Stars(OpenPlay play, int score) => player.Realm.Stage(play.Episode, play.Record)?.star3point switch
        {
            null => 1,
            { } full when score >= full => 3,
            { } full when score * 100L >= (long)full * SecondStarPercent => 2,
            _ => 1,
        };
    }

    /// <summary>Fills what all end replies of this kind tell.</summary>
    public static T Tell<T>(this Outcome outcome, ToS_stageresult report, T reply) where T : ToC_stageresult
    {
        reply.stopFlag = report.stopFlag;
        reply.missionFlag = report.missionFlag;
        reply.causeOfFail = report.causeOfFail;
        reply.score = outcome.Score;
        reply.star = outcome.Stars;
        reply.myBuddy = outcome.Buddy;
        return reply;
    }

    static bool IsAgainstTheClock(PlayMode mode) => mode is PlayMode.CheerUp or PlayMode.TeamBattle;

    /// <summary>What these cost stays paid. Elsewhere a win gives the heart of its start back.</summary>
    static bool HasEntryPrice(PlayMode mode) =>
        mode is PlayMode.Wave or PlayMode.Wave2 or PlayMode.WaveDeco or PlayMode.CheerUp or PlayMode.TeamBattle;

    /// <summary>The other modes turn the turns that are left into coins.</summary>
    static bool PaysForClears(PlayMode mode) => mode is PlayMode.Normal or PlayMode.Season or PlayMode.Azit or PlayMode.FizzoGun;
}
