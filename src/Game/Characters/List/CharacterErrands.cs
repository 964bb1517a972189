namespace Zuno.Game;

/// <summary>The list opens with the collection.</summary>
sealed record SeeCollection : Errand;

/// <summary>The tab of the collection is pressed: a quest may count that.</summary>
sealed record PressCollection : Errand;

/// <summary>The playing character is given potions.</summary>
sealed record GivePotions : Errand;
