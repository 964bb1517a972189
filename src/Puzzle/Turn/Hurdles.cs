namespace Zuno.Puzzle;

/// <summary>Mixes the harder pieces of a stage in, every few cycles.</summary>
public sealed class Hurdles(Stage stage)
{
    int hurdleIdx;

    public void CheckHurdle()
    {
        if (stage.hurdle == 0 || ++hurdleIdx < stage.hurdle)
            return;
        hurdleIdx = 0;
        foreach (var code in stage.levelData.hurdleShapeSet!)
        {
            var kind = EnumConverter.FileDataToShape(code);
            if (kind is < EN_CNST.NORMAL_MAX or (>= EN_CNST.ALT_SZ4 and <= EN_CNST.ALT_ANY4))
                stage.shapeManager.AddCnstToList(kind);
        }
    }
}
