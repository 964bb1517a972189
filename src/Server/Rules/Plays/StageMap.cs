using Zuno.Protocol;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Where stages lie, what they offer and which of them teach something.</summary>
static class StageMap
{
    /// <summary>What the start popup offers in stages with turns, and in those against the clock.</summary>
    public static readonly string[]
        TurnBoosters = ["BS_ADDTURN", "BS_CTBOMB", "BS_DBLBLOCK", "BS_SWAP"],
        TimeBoosters = ["BS_ADDTIME", "BS_SCOREUP", "BS_FEVERCHARGE", "BS_COMBO"];

    /// <summary>The items used in play, the common ones first.</summary>
    static readonly string[] playItems =
    [
        "IT_SGLBLOCK", "IT_MINIHAM", "IT_CTPWR", "IT_CHANGER", "IT_CLBOMB", "IT_HARDEN", "IT_BLACKBOMB", "IT_HARDENBOMB",
    ];

    /// <summary>The item bar has no more places.</summary>
    const int PlayItemPlaces = 4;

    extension(Player player)
    {
        int EpisodeLength => player.Settings.Value("episode_maxstage");

        public int Episode(int stage) => (stage - 1) / player.EpisodeLength + 1;

        /// <summary>A play of a normal stage, found in the file of its episode.</summary>
        public OpenPlay PlayOf(PlayMode mode, int stage) => new()
        {
            Mode = mode,
            Stage = stage,
            Episode = $"Episode{player.Episode(stage)}",
            Record = (stage - 1) % player.EpisodeLength + 1,
        };

        /// <summary>The bubble tutorials of a stage that the player has not seen yet.</summary>
        public IEnumerable<TutorialData> Lessons(int stage)
        {
            var play = player.PlayOf(PlayMode.Normal, stage);
            string number = stage.ToString(), blocks = player.Realm.Stage(play.Episode, play.Record)?.blocks ?? "";
            return player.Tables.tutorialTable.Values.Where(lesson => !player.Progress.Tutorials.Contains(lesson.tutornumber)
                && (lesson.windowtype == number || blocks.Split(' ').Contains(lesson.windowtype)));
        }

        /// <summary>The items and boosters that a stage teaches; they are free there.</summary>
        public HashSet<string> Taught(int stage) => [.. player.Lessons(stage).Select(static lesson => lesson.hilightobject)];

        /// <summary>Boosters and items for a stage, with the amounts owned.</summary>
        /// <param name="taught">Items that the stage lets the player try.</param>
        public List<ItemInfoPopup> Offer(string[] boosters, HashSet<string>? taught = null)
        {
            var items = playItems
                .OrderByDescending(code => taught?.Contains(code)).ThenByDescending(code => player.Items[code] > 0)
                .Take(PlayItemPlaces).OrderBy(code => Array.IndexOf(playItems, code));
            return player.Stock(boosters.Concat(items));
        }

        public List<ItemInfoPopup> Stock(IEnumerable<string> codes) => [.. codes.Select(code => new ItemInfoPopup
        {
            itemCode = code,
            itemAmount = player.Items[code],
            useFlag = 1,
        })];
    }
}
