namespace FleetClient.LocalServer;

/// <summary>
/// Server side of one game feature, with its own state. Implementations are found automatically, so a new feature is just a
/// new file in features/. All handlers run under the server lock, one at a time.
/// </summary>
public interface IGameFeature
{
    /// <summary>
    /// Registers the feature's message handlers and events. Called once, before the first message is handled.
    /// </summary>
    void RegisterHandlers(GameServer server);
}
