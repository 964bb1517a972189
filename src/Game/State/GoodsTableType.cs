namespace Zuno.Game;

/// <summary>The tabs of the goods shop.</summary>
public enum GoodsTableType { RUBY, COIN, HEART }
