using Zuno.Engine;

namespace Zuno.Game;

/// <summary>Shown while a request is under way. Its look is its layout's.</summary>
public sealed class PopupWait : Component;
