namespace Zuno.Game;

/// <summary>Tips for the snake run.</summary>
public sealed class PopupMiniGameSnakeTipUI() : PopupTips("MG_POP_TIP_");
