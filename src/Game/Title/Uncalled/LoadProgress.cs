namespace Zuno.Game;

static class LoadProgress
{
    /// <summary>Tells how many of the parts that are being loaded have arrived.</summary>
    public static void SetLoadProgress(this ContentLoading loading, int current, int maximum)
    {
        loading.prg_LoadingBar.Value = (float)current / maximum;
        loading.txt_LoadingBar.SetLiteral($"Load Data... ({current}/{maximum})");
    }
}
