namespace FleetClient.LocalServer;

/// <summary>
/// The files of content/server, content/lobby and some tables, which are built into this program: what players are told
/// and get, and what their battles are made of.
/// </summary>
internal static class ServerContent
{
    private static readonly Lazy<Dictionary<string, string>> newPlayer = new(static () =>
        StoredJson.Members(Load("NewPlayer")).ToDictionary(static part => part.Name, static part => part.Json));

    /// <param name="name">The file's name without its ending.</param>
    public static T Read<T>(string name) => StoredJson.Read<T>(System.Text.Encoding.UTF8.GetString(Load(name)))!;

    /// <summary>What a new player has of a kind: the member of NewPlayer.json that is named like the class.</summary>
    public static T MakeNew<T>()
        where T : class, new() =>
        newPlayer.Value.TryGetValue(typeof(T).Name, out var json) ? StoredJson.Read<T>(json)! : new T();

    private static byte[] Load(string name)
    {
        using var file = typeof(ServerContent).Assembly.GetManifestResourceStream(name)!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }
}
