using Zuno.Engine;

namespace Zuno.Puzzle;

/// <summary>Hands out the seven normal colours in a random order, each once in a round.</summary>
public sealed class ColourSequence
{
    readonly RandomSource random;

    readonly EN_DOL[] randDolset =
        [EN_DOL.V3, EN_DOL.I3, EN_DOL.O4, EN_DOL.S4, EN_DOL.Z4, EN_DOL.J4, EN_DOL.L4];

    int randDolIdx;

    public ColourSequence(RandomSource random)
    {
        this.random = random;
        ShuffleRandNormalDol();
    }

    void ShuffleRandNormalDol()
    {
        for (var i = 0; i < randDolset.Length; i++)
        {
            var other = random.Next(randDolset.Length);
            (randDolset[i], randDolset[other]) = (randDolset[other], randDolset[i]);
        }
    }

    public EN_DOL GenRandNormalDol()
    {
        var dol = randDolset[randDolIdx];
        randDolIdx = (randDolIdx + 1) % randDolset.Length;
        return dol;
    }

    /// <summary>The block kind of a piece or generation kind; random and group kinds draw a colour.</summary>
    public EN_DOL CnstToDol(EN_CNST cnst) => cnst switch
    {
        EN_CNST.SOLO or EN_CNST.NORMAL_RAND or (>= EN_CNST.GROUP2 and <= EN_CNST.VERT_GROUP4) => GenRandNormalDol(),
        _ => EnumConverter.CnstToDol(cnst),
    };
}
