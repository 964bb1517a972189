namespace Zuno.Server;

/// <summary>What came with a login, until the player is in the lobby, which tells of it: replies can get lost.</summary>
sealed class UnreadGifts
{
    /// <summary>For the first account that the game was linked to.</summary>
    public Prize? ForLink { get; set; }

    public FriendsGift? FromFriend { get; set; }
}

/// <summary>A booster that a friend has brought.</summary>
sealed class FriendsGift : Prize
{
    public string Friend { get; set; } = "";
}
