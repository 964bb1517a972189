namespace Zuno.Game;

/// <summary>The tabs of the character list.</summary>
public enum CharacterTableType { MyBuddy = 0, BuddyList }
