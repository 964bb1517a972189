using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>The pieces of a stage in a random order, each once in a round.</summary>
public sealed class PieceBag(RandomSource random)
{
    const int Capacity = 64;
    const float randomCaseRate = 0.05f;
    const float HardPiece = 0.6f;

    readonly EN_CNST[] mConstelList = new EN_CNST[Capacity];
    int count, writeIdx, constelIdx;

    /// <summary>Now and then a piece is picked freely, out of turn.</summary>
    bool picksFreely;

    public void Fill(Level level)
    {
        foreach (var code in level.shapeset)
            AddCnstToList(EnumConverter.FileDataToShape(code));
        picksFreely = !level.disableBomb() && !random.Chance(0.5f);
        ShuffleCnstList();
    }

    /// <summary>Adds a piece; a full bag loses its oldest one. Kinds that aren't generated are ignored.</summary>
    public void AddCnstToList(EN_CNST kind)
    {
        if (kind is EN_CNST.NA or > EN_CNST.ALT_ANY4)
            return;
        mConstelList[writeIdx] = kind;
        writeIdx = (writeIdx + 1) % Capacity;
        count = Math.Min(count + 1, Capacity);
    }

    /// <summary>The next piece, with alternatives resolved; NA from an empty bag.</summary>
    public EN_CNST Next()
    {
        if (count == 0)
            return EN_CNST.NA;
        return GetFilteredCnst(picksFreely && random.Chance(randomCaseRate) ? RandomFullCnst() : GetDefaultCnst());
    }

    EN_CNST GetDefaultCnst()
    {
        var kind = mConstelList[constelIdx];
        if (++constelIdx >= count)
        {
            constelIdx = 0;
            ShuffleCnstList();
        }
        return kind;
    }

    /// <summary>Any piece; a hard one is drawn once more.</summary>
    EN_CNST RandomFullCnst()
    {
        var kind = mConstelList[random.Next(count)];
        return ShapeDifficulty(kind) > HardPiece ? mConstelList[random.Next(count)] : kind;
    }

    void ShuffleCnstList()
    {
        for (var i = 0; i < count; i++)
        {
            var other = random.Next(count);
            (mConstelList[i], mConstelList[other]) = (mConstelList[other], mConstelList[i]);
        }
    }

    /// <summary>Resolves an alternative kind into one of its pieces; others stay.</summary>
    public EN_CNST GetFilteredCnst(EN_CNST kind)
    {
        while (kind is >= EN_CNST.ALT_SZ4 and <= EN_CNST.ALT_ANY4)
        {
            var (first, second) = Alternatives(kind);
            kind = random.Chance(IngameDefines.suffGenAltRate) ? first : second;
        }
        return kind;
    }

    static (EN_CNST, EN_CNST) Alternatives(EN_CNST kind) => kind switch
    {
        EN_CNST.ALT_SZ4 => (EN_CNST.S4, EN_CNST.Z4),
        EN_CNST.ALT_SZ5 => (EN_CNST.S5, EN_CNST.Z5),
        EN_CNST.ALT_JL4 => (EN_CNST.J4, EN_CNST.L4),
        EN_CNST.ALT_JL5 => (EN_CNST.J5, EN_CNST.L5),
        EN_CNST.ALT_SZI2 => (EN_CNST.I2, EN_CNST.ALT_SZ4),
        EN_CNST.ALT_JLI2 => (EN_CNST.I2, EN_CNST.ALT_JL4),
        EN_CNST.ALT_I23 => (EN_CNST.I2, EN_CNST.I3),
        EN_CNST.ALT_VI2 => (EN_CNST.V3, EN_CNST.I2),
        EN_CNST.ALT_VI3 => (EN_CNST.V3, EN_CNST.I3),
        EN_CNST.ALT_VO4 => (EN_CNST.V3, EN_CNST.O4),
        EN_CNST.ALT_OI2 => (EN_CNST.O4, EN_CNST.I2),
        EN_CNST.ALT_OI3 => (EN_CNST.O4, EN_CNST.I3),
        _ => (EN_CNST.ALT_SZ4, EN_CNST.ALT_JL4),
    };

    /// <summary>How hard a piece is to place, from 0 to 1.</summary>
    public static float ShapeDifficulty(EN_CNST kind) => kind switch
    {
        EN_CNST.I2 or EN_CNST.DB => 0.3f,
        EN_CNST.ALT_I23 => 0.35f,
        EN_CNST.I3 or EN_CNST.ALT_VI2 => 0.4f,
        EN_CNST.ALT_VI3 or EN_CNST.ALT_OI2 => 0.45f,
        EN_CNST.V3 or EN_CNST.ALT_SZI2 or EN_CNST.ALT_JLI2 or EN_CNST.ALT_VO4 => 0.5f,
        EN_CNST.O4 or EN_CNST.ALT_OI3 => 0.55f,
        EN_CNST.S4 or EN_CNST.Z4 or EN_CNST.J4 or EN_CNST.L4 => 0.6f,
        EN_CNST.ALT_SZ4 or EN_CNST.ALT_JL4 or EN_CNST.ALT_ANY4 => 0.6f,
        EN_CNST.O6 => 0.65f,
        EN_CNST.U5 => 0.67f,
        EN_CNST.J5 or EN_CNST.L5 or EN_CNST.ALT_JL5 => 0.7f,
        EN_CNST.S5 or EN_CNST.Z5 or EN_CNST.ALT_SZ5 => 0.75f,
        _ => 0.15f,
    };
}
