namespace Zuno.Game.Tests;

/// <summary>What players own and would miss.</summary>
public sealed record Standing(string Player, int Stage, int Coins, int Rubies, int Mails, Localizer.Locale Language);
