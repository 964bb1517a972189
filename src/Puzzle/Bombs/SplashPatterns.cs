namespace Zuno.Puzzle;

/// <summary>The cells that each kind of bomb hits around itself, in a fixed order.</summary>
public sealed class SplashPatterns(Bombs bombs)
{
    /// <summary>Hits the cells around a bomb. Kinds without an area hit nothing.</summary>
    public void Splash(CellPos at, EN_DOL kind)
    {
        switch (kind)
        {
            case EN_DOL.BOMB_HARDEN or EN_DOL.BOMB_CUBE:
                SplashCube(at);
                break;
            case EN_DOL.BOMB_VERT:
                SplashVert(at.X);
                break;
            case EN_DOL.BOMB_HORZ:
                SplashHorz(at);
                break;
            case EN_DOL.BOMB_SUPER:
                SplashVert(at.X);
                SplashCube(at, withColumn: false);
                break;
            case EN_DOL.BOMB_THREEVERT:
                SplashVert(at.X - 1);
                SplashVert(at.X, skippedRow: at.Y);
                SplashVert(at.X + 1);
                break;
        }
    }

    void SplashCube(CellPos at, bool withColumn = true)
    {
        foreach (var step in CellPos.Around)
        {
            if (withColumn || step.X != 0)
                bombs.AddSplash(at + step);
        }
    }

    /// <summary>A whole column; only the middle one of three leaves the bomb itself out.</summary>
    void SplashVert(int x, int skippedRow = -1)
    {
        for (var y = 0; y <= Board.yMax; y++)
        {
            if (y != skippedRow)
                bombs.AddSplash(new CellPos(x, y));
        }
    }

    void SplashHorz(CellPos at)
    {
        for (var x = 0; x <= Board.xMax; x++)
        {
            if (x != at.X)
                bombs.AddSplash(at with { X = x });
        }
    }
}
