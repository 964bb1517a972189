namespace Zuno.Game;

/// <summary>A popup with an own answer to the back key.</summary>
public interface IBackKey
{
    /// <summary>Called when the back key meets this popup on top. False leaves it open.</summary>
    bool ClosesByBackKey();

    /// <summary>Called after the back key has closed it.</summary>
    void ClosedByBackKey() { }
}
