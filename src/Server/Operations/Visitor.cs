namespace Zuno.Server;

/// <summary>Somebody who asks before having logged in.</summary>
sealed class Visitor(Store store, Realm realm, SignedBody body, string serverAddress)
{
    readonly List<Player> players = [];

    public string ServerAddress => serverAddress;

    /// <summary>The player who owns a name, such as a guest key.</summary>
    public Player? Find(string name) => store.OwnerOf(name) is { } id ? Open(id) : null;

    public Player Create() => Open(store.AddPlayer());

    /// <returns>Whether the name was still free.</returns>
    public bool Claim(string name, Player player) => store.Claim(name, player.Id);

    /// <summary>Gives a name to a player, whoever had it.</summary>
    public void Bind(string name, Player player) => store.Bind(name, player.Id);

    /// <summary>Whether the request was signed with that player's key, though nobody had to.</summary>
    public bool IsSignedBy(Player player) => body.IsSignedWith(player.Account.HmacKey);

    public void Save()
    {
        foreach (var player in players)
            player.Save();
    }

    public Player Open(int id)
    {
        var player = players.Find(other => other.Id == id);
        if (player == null)
            players.Add(player = new Player(store, realm, id));
        return player;
    }
}
