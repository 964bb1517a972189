namespace Zuno.Server;

/// <summary>Who a player is and how they log in.</summary>
sealed class Account
{
    /// <summary>The guest key kept on the player's device.</summary>
    public string Mid { get; set; } = "";

    /// <summary>What the player tells the support.</summary>
    public string GameId { get; set; } = "";

    public string AccessToken { get; set; } = "";

    /// <summary>Signs the requests; Base64.</summary>
    public string HmacKey { get; set; } = "";

    public int UserType { get; set; }

    public string SnsId { get; set; } = "";

    public string Name { get; set; } = "";

    /// <summary>What others read in rankings.</summary>
    public string ShownName => Name != "" ? Name : GameId;

    public string Language { get; set; } = "";

    public string Region { get; set; } = "";

    public int OsType { get; set; }

    public string PushToken { get; set; } = "";

    public bool WantsPush { get; set; }

    public long CreatedAt { get; set; }

    /// <summary>The run of the server whose notice the player has read.</summary>
    public string NoticeRead { get; set; } = "";

    public bool PrologueDone { get; set; }

    /// <summary>The last checkpoint of the guided tutorial.</summary>
    public int TutorialStep { get; set; }
}
