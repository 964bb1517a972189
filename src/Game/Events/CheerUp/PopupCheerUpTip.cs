namespace Zuno.Game;

/// <summary>Tips for the cheer-up.</summary>
public sealed class PopupCheerUpTip() : PopupTips("CU_POP_TIP_");
