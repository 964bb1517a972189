namespace Zuno.Engine;

/// <summary>The keys that the game knows by name; text comes composed, see <see cref="InputService.Type"/>.</summary>
public enum Key { Escape, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, Copy, Cut, Paste, Screenshot, Space, W, A, S, D }
