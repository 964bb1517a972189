namespace Zuno.Game;

/// <summary>What a play costs: a heart, unless the player is a beginner or has unlimited ones.</summary>
public static class EntryPrice
{
    public static bool CanPay => IsFree || GlobalDataManager.UserData.userHeart > 0 || HeartRefill.FreeSecondsLeft > 0;

    /// <summary>Beginners play the first stages for nothing, until they have come further.</summary>
    public static bool IsFree
    {
        get
        {
            var user = GlobalDataManager.UserData;
            var freeStages = MasterData.instance.StartValue("heart_keep_stage");
            return StageMode.Now.IsNormal && user.userCurStage < freeStages && user.userMaxStage < freeStages;
        }
    }
}
