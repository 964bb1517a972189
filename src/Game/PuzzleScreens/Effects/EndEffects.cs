using System.Numerics;
using Zuno.Engine;
using Zuno.Puzzle;

namespace Zuno.Game;

/// <summary>The displays of a won stage and of one whose time is over, up to the report of its end.</summary>
public sealed class EndEffects : Component, IStagePart
{
    const float BonusMusicDelaySeconds = 1.9f;
    const float CoinSeconds = 0.6f, CoinPauseSeconds = 0.1f;
    const int CoinBullets = 3;

    readonly List<SceneObject> sides = [];
    Stage stage = null!;

    public void SetUp(Stage stage) => this.stage = stage;

    public void LastBonusBegins(int turns)
    {
        SoundManager.instance.StopBGM();
        Invoke(nameof(playBonusBGM), BonusMusicDelaySeconds);
        // GIMO presents it, unless he is still praising the empty board.
        EffectHelper.Replay("LastBonus_txt_pivot")!.Find("host")!.Active = !World.FindActive<GoodJob>()!.IsHere;
        ShowNewPieces(turns);
    }

    public void playBonusBGM() => SoundManager.instance.PlayBGM("bgm_bonus");

    public void FeverStarted(float seconds) => ShowNewPieces(2);

    public void LastBonusBombs()
    {
        foreach (var x in (ReadOnlySpan<float>)[-320, 320])
        {
            if (EffectHelper.instantiateEffect("LastBonus_SideEffect", new(x, 0)) is { } side)
                sides.Add(side);
        }
    }

    public void BonusBombFlies(CellPos to, float seconds)
    {
        EffectHelper.instantiateEffect("lastTurnBombOut", StagePlaces.Piece);
        var (from, end) = (StagePlaces.Piece, stage.board.idxToPosition(to));
        Flights.Fly("LastBonus_lastbomb_bullet", from, end, seconds, way: [from, end]);
    }

    public void BonusBombLands(CellPos at) => EffectHelper.instantiateEffect("LastBonus_lastbomb_hit", stage.board.idxToPosition(at));

    public void CharacterBonus(BonusStep step)
    {
        if (step == BonusStep.Shown)
            EffectHelper.Replay("CharacterBonus_txt_pivot");
        else if (step == BonusStep.Over)
        {
            HideSides();
            if (!stage.start.IsTimed)
                SoundManager.instance.StopBGM();
        }
    }

    public void WaveCleared()
    {
        SoundManager.instance.StopBGM();
        EffectHelper.Replay("WaveClear_txt_pivot");
    }

    public void TurnsBecomeCoins()
    {
        for (var i = 0; i < CoinBullets; i++)
            stage.Clock.After(CoinPauseSeconds * i, FlyCoin);
    }

    /// <summary>Over a point below the turns.</summary>
    void FlyCoin()
    {
        var (from, to, random) = (StagePlaces.Turns, StagePlaces.Coins, World.LooksRandom);
        var between = new Vector2(from.X + to.X + 100 * random.NextSingle() - 50, from.Y - 100 * random.NextSingle());
        Flights.Fly("Particle_turn_coin_bullet", from, to, CoinSeconds, way: [from, between, to], arrived: FlashCoins);
    }

    static void FlashCoins()
    {
        SoundManager.instance.PlaySound("game_lastbonus_bomb");
        EffectHelper.instantiateEffect("particle_lastBonusScore", StagePlaces.Coins);
    }

    public void TimeOver() => EffectHelper.Replay("DB_timeover");

    public void ScoreUpShown() => EffectHelper.Replay("Item_scoreup_UI");

    public void PlayEnded() => HideSides();

    /// <summary>Other pieces take the place of the current one, and of the next if there are more.</summary>
    static void ShowNewPieces(int count)
    {
        if (count >= 1)
            EffectHelper.instantiateEffect("paticle_LastBonusBombGen_1", StagePlaces.Piece);
        if (count >= 2)
            EffectHelper.instantiateEffect("paticle_LastBonusBombGen_2", StagePlaces.NextPiece);
    }

    void HideSides()
    {
        foreach (var side in sides)
            side.Destroy();
        sides.Clear();
    }
}
