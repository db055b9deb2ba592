using System.Security.Cryptography;

namespace FleetClient.LocalServer;

/// <summary>Who may come in, and who is in.</summary>
public sealed class Players(Store store)
{
    private readonly Dictionary<long, (string Token, string Name)> tickets = [];
    private readonly Dictionary<long, Player> players = [];
    private int capacity = int.MaxValue;
    private int ahead;

    internal event Action? CapacityChanged;

    /// <summary>How many may be connected at once. The others wait in front of the door.</summary>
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
    /// How many others stand in the queue before everybody who comes now. Where this server has only one player, they
    /// are made up.
    /// </summary>
    public int Ahead
    {
        get => ahead;
        set
        {
            ahead = Math.Max(0, value);
            CapacityChanged?.Invoke();
        }
    }

    /// <summary>Everybody who is logged in, connected or not.</summary>
    public IReadOnlyCollection<Player> All => players.Values;

    /// <summary>Whether somebody may come in now.</summary>
    public bool HasRoom => ahead == 0 && Connected < capacity;

    public int Connected => players.Values.Count(static player => player.Line is not null);

    /// <summary>Lets an account log in with the returned token, until it gets a new one.</summary>
    /// <param name="name">What the player has chosen to be called there; empty for nothing.</param>
    public string Expect(long accountId, string name = "")
    {
        var token = RandomNumberGenerator.GetHexString(32);
        tickets[accountId] = (token, name);
        return token;
    }

    public bool IsExpected(long accountId, string? token) => tickets.TryGetValue(accountId, out var ticket)
        && IsSame(ticket.Token, token);

    /// <summary>What the account that logs in is called.</summary>
    internal string NameOf(long accountId) => tickets.GetValueOrDefault(accountId).Name ?? "";

    public Player? Find(long accountId) => players.GetValueOrDefault(accountId);

    /// <summary>
    /// The session of an account or, while there is none, one that nobody plays: to look into what somebody owns. Whoever
    /// changes it saves it at once.
    /// </summary>
    internal Player Visit(long accountId) => Find(accountId) ?? new Player(accountId, store, null);

    /// <summary>All who own a part, whether or not they are logged in.</summary>
    internal IEnumerable<Player> FindOwnersOf<T>() =>
        KeptParts.FindOwnersOf<T>(store).Union(players.Keys).Select(Visit);

    /// <summary>Forgets what players have done, as a restart does, but not who they are.</summary>
    public void Forget()
    {
        foreach (var player in players.Values)
        {
            player.Attach(null);
        }

        players.Clear();
    }

    /// <summary>Whether this is the secret that the account's last session began with.</summary>
    internal bool HasToken(long accountId, string? token) => Find(accountId) is { } player
        ? IsSame(player.Token, token) : IsSame(Visit(accountId).Own<KeptSession>().TokenHash, Hash(token));

    internal bool IsKnown(long accountId) => Visit(accountId).Own<KeptSession>().TokenHash.Length > 0;

    /// <summary>Begins a session on a connection, in the place of the one before.</summary>
    internal Player Begin(long accountId, GameLine line, string? token = null)
    {
        Find(accountId)?.Save();
        var player = new Player(accountId, store, token);
        players[accountId] = player;
        player.Own<KeptSession>().TokenHash = Hash(player.Token);
        player.Attach(line);
        return player;
    }

    internal void End(Player player)
    {
        player.Own<KeptSession>().TokenHash = "";
        player.Save();
        player.Attach(null);
        players.Remove(player.AccountId);
    }

    /// <summary>
    /// Ends the sessions that have lost their line before a time. Whoever comes back later begins a new one, with the
    /// secret that he has.
    /// </summary>
    internal void ForgetAway(long before)
    {
        foreach (var player in players.Values.Where(player => player.Line is null && player.LeftAt < before).ToList())
        {
            player.Save();
            players.Remove(player.AccountId);
        }
    }

    private static string Hash(string? token) =>
        Convert.ToHexString(SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(token ?? "")));

    /// <summary>Compares secrets without telling by the time it takes how much of them is right.</summary>
    private static bool IsSame(string secret, string? offered) => CryptographicOperations.FixedTimeEquals(
        System.Text.Encoding.UTF8.GetBytes(secret), System.Text.Encoding.UTF8.GetBytes(offered ?? ""));

    /// <summary>Lets a player come back to a server that was opened anew. The token itself is kept nowhere.</summary>
    private sealed class KeptSession
    {
        public string TokenHash = "";
    }
}
