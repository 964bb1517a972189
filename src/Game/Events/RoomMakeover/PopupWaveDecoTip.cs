namespace Zuno.Game;

/// <summary>Tips for the room makeover.</summary>
public sealed class PopupWaveDecoTip() : PopupTips("WED_TIP_");
