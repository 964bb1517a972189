using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>What each round for churros was played with.</summary>
sealed class ChurrosRounds(Stage stage)
{
    float begun;
    int counted;

    public List<RoundInfo> list_ChurrosRound { get; } = [];

    /// <summary>Notes the round that ends now.</summary>
    public void Add()
    {
        var play = stage.statistics;
        list_ChurrosRound.Add(new(list_ChurrosRound.Count + 1, (int)(play.IngamePlayTime - begun), play.TotalGainChurrosCount - counted,
            play.UsedTurnCount, play.RemainTurnCount, play.BurstCount, new(play.ItemUsed)));
        (begun, counted) = (play.IngamePlayTime, play.TotalGainChurrosCount);
    }

    public sealed record RoundInfo(int round, int playTime, int churros, int usedTurns, int rmnTurns, int lineCrushes, Dictionary<string, int> items);
}
