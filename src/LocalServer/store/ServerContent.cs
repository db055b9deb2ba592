namespace FleetClient.LocalServer;

/// <summary>
/// Loads embedded files from content/server, content/lobby and some tables: texts, rewards and battle data.
/// </summary>
internal static class ServerContent
{
    private static readonly Lazy<Dictionary<string, string>> newPlayerJson = new(static () =>
        StoredJson.ReadMembers(Load("NewPlayer")).ToDictionary(static member => member.Name, static member => member.Json));

    /// <param name="name">File name without extension.</param>
    public static T Read<T>(string name) => StoredJson.Read<T>(System.Text.Encoding.UTF8.GetString(Load(name)))!;

    /// <summary>
    /// Creates the default data of a new player. Uses the member of NewPlayer.json with the name of the class.
    /// </summary>
    public static T CreateNewPlayerData<T>()
        where T : class, new() =>
        newPlayerJson.Value.TryGetValue(typeof(T).Name, out var json) ? StoredJson.Read<T>(json)! : new T();

    private static byte[] Load(string name)
    {
        using var file = typeof(ServerContent).Assembly.GetManifestResourceStream(name)
            ?? throw new FileNotFoundException($"{name}.json isn't built into the server. Add it to LocalServer.csproj.");
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }
}
