namespace Zuno.Puzzle;

/// <summary>The block kind that a super-score mission asks for now.</summary>
public sealed class SuperBlock
{
    public bool CheckSuperBlock(EN_DOL kind) => false;
}
