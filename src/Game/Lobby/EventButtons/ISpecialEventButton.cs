using Zuno.Protocol;

namespace Zuno.Game;

/// <summary>A button among those of the events that has rules of its own.</summary>
public interface ISpecialEventButton
{
    void Show(ToC_lounge reply);
}
