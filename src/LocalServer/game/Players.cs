using System.Security.Cryptography;

namespace FleetClient.LocalServer;

/// <summary>Player sessions, and the tokens with which accounts may log in.</summary>
public sealed class Players(Store store)
{
    private readonly Dictionary<long, (string Token, string Name)> loginTickets = [];
    private readonly Dictionary<long, Player> players = [];
    private int capacity = int.MaxValue;
    private int playersAhead;

    internal event Action? CapacityChanged;

    /// <summary>Maximum number of connected players. Further players wait in the login queue.</summary>
    public int Capacity
    {
        get => capacity;
        set
        {
            capacity = value;
            CapacityChanged?.Invoke();
        }
    }

    /// <summary>
    /// Simulated number of players at the front of the login queue. With a single real player, there would never be a queue.
    /// </summary>
    public int PlayersAhead
    {
        get => playersAhead;
        set
        {
            playersAhead = Math.Max(0, value);
            CapacityChanged?.Invoke();
        }
    }

    /// <summary>All logged-in players, connected or not.</summary>
    public IReadOnlyCollection<Player> All => players.Values;

    /// <summary>Whether a player can log in now without queueing.</summary>
    public bool HasFreeSlot => playersAhead == 0 && ConnectedCount < capacity;

    public int ConnectedCount => players.Values.Count(static player => player.Connection is not null);

    /// <summary>Creates a token with which the account can log in. It replaces the previous one.</summary>
    /// <param name="name">Player name chosen at the login; empty for none.</param>
    public string CreateLoginToken(long accountId, string name = "")
    {
        var token = RandomNumberGenerator.GetHexString(32);
        loginTickets[accountId] = (token, name);
        var player = GetOrLoad(accountId);
        player.GetData<KeptSession>().TicketHash = HashToken(token);
        player.Save();
        return token;
    }

    public bool IsLoginTokenValid(long accountId, string? token) => loginTickets.TryGetValue(accountId, out var ticket)
        ? AreSecretsEqual(ticket.Token, token)
            : AreSecretsEqual(GetOrLoad(accountId).GetData<KeptSession>().TicketHash, HashToken(token));

    /// <summary>Player name given to <see cref="CreateLoginToken"/>; empty for none.</summary>
    internal string GetPlayerName(long accountId) => loginTickets.GetValueOrDefault(accountId).Name ?? "";

    public Player? Find(long accountId) => players.GetValueOrDefault(accountId);

    /// <summary>
    /// The account's session or, if it isn't logged in, a temporary one to access its saved data. After changing the data,
    /// call <see cref="Player.Save"/> at once: nothing else saves a temporary session.
    /// </summary>
    internal Player GetOrLoad(long accountId) => Find(accountId) ?? new Player(accountId, store, null);

    /// <summary>All players with saved data of this type, logged in or not.</summary>
    internal IEnumerable<Player> FindPlayersWith<T>() =>
        PlayerStorage.FindAccountIdsWith<T>(store).Union(players.Keys).Select(GetOrLoad);

    /// <summary>Drops all sessions, as a server restart does. Tokens remain valid.</summary>
    public void EndAllSessions()
    {
        foreach (var player in players.Values)
        {
            player.SetConnection(null);
        }

        players.Clear();
    }

    /// <summary>Whether the token belongs to the account's current or last session.</summary>
    internal bool IsSessionTokenValid(long accountId, string? token) => Find(accountId) is { } player
        ? AreSecretsEqual(player.Token, token)
            : AreSecretsEqual(GetOrLoad(accountId).GetData<KeptSession>().TokenHash, HashToken(token));

    internal bool HasSavedSession(long accountId) => GetOrLoad(accountId).GetData<KeptSession>().TokenHash.Length > 0;

    /// <summary>Starts a session on a connection. It replaces the account's previous session.</summary>
    internal Player StartSession(long accountId, ClientConnection connection, string? token = null)
    {
        Find(accountId)?.Save();
        var player = new Player(accountId, store, token);
        players[accountId] = player;
        player.GetData<KeptSession>().TokenHash = HashToken(player.Token);
        player.SetConnection(connection);
        return player;
    }

    internal void EndSession(Player player)
    {
        player.GetData<KeptSession>().TokenHash = "";
        player.Save();
        player.SetConnection(null);
        players.Remove(player.AccountId);
    }

    /// <summary>
    /// Ends sessions that were disconnected before the given server time. Players who return later start a new session
    /// with their old token.
    /// </summary>
    internal void EndDisconnected(long cutoffTime)
    {
        foreach (var player in players.Values
            .Where(player => player.Connection is null && player.ConnectionTime < cutoffTime).ToList())
        {
            player.Save();
            players.Remove(player.AccountId);
        }
    }

    private static string HashToken(string? token) =>
        Convert.ToHexString(SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(token ?? "")));

    /// <summary>Compares secrets in constant time, to prevent timing attacks.</summary>
    private static bool AreSecretsEqual(string secret, string? candidate) => CryptographicOperations.FixedTimeEquals(
        System.Text.Encoding.UTF8.GetBytes(secret), System.Text.Encoding.UTF8.GetBytes(candidate ?? ""));

    /// <summary>Lets a player reconnect or log in after a server restart. Only the hashes of the tokens are saved.</summary>
    private sealed class KeptSession
    {
        public string TokenHash = "";

        /// <summary>Hash of the token from <see cref="CreateLoginToken"/>.</summary>
        public string TicketHash = "";
    }
}
