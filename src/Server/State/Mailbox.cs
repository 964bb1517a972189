namespace Zuno.Server;

/// <summary>A player's mails.</summary>
sealed class Mailbox
{
    public int LastId { get; set; }

    public List<Mail> Mails { get; set; } = [];

    /// <summary>Until an ad brings a gift again.</summary>
    public CoolTime Ad { get; set; } = new();
}

/// <summary>A mail with what is left of its attachment.</summary>
sealed class Mail
{
    public int Id { get; set; }

    public int Type { get; set; }

    public int AttachType { get; set; }

    public string Code { get; set; } = "";

    public int Count { get; set; }

    /// <summary>The key of its text, and what the text names.</summary>
    public string MessageKey { get; set; } = "";

    public string Message { get; set; } = "";

    public int SenderId { get; set; }

    public string SenderName { get; set; } = "";

    public long SentAt { get; set; }

    public long Until { get; set; }
}
