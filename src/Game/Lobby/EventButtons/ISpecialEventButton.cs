using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A button among those of the events that has rules of its own.</summary>
public interface ISpecialEventButton
{
    /// <summary>Something can be taken right here, so the button stands above the others.</summary>
    bool IsReady => false;

    void Show(ToC_lounge reply);
}
