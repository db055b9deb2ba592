namespace FleetClient.LocalServer;

/// <summary>
/// One feature of the game on the server's side, with the state it needs. A class that implements this is found by
/// itself, so a new feature is a new file in features/. Everything it does runs one step at a time.
/// </summary>
public interface IGameFeature
{
    /// <summary>Tells the server what the feature answers. Called once, before the first player comes.</summary>
    void Join(GameServer server);
}
