using Letter = System.Action<long, int, byte[]>;

namespace FleetClient.LocalServer;

/// <summary>
/// Judges battles between players by simulating each of them in a separate load context with the local judge. Handles one
/// battle at a time. Thread-safe. A <see cref="Letter"/> is a serialised message between players and referee. Its role id is
/// the sender, who needn't receive it, or 0.
/// </summary>
internal sealed class Referee : IDisposable
{
    private readonly Letter send;

    /// <param name="package">Application folder with the content, such as out/content/app.</param>
    /// <param name="cache">See <see cref="GameServer.Cache"/>.</param>
    /// <param name="onMessage">Receives the messages for the players, on the referee's thread.</param>
    public Referee(string package, string? cache, Letter onMessage) =>
        send = new IsolatedLoadContext().FindMethod<Func<string, string?, Letter, Action<bool, string>, Letter>>(
            typeof(RefereeWorker), nameof(RefereeWorker.StartWorker))(
                package, cache, onMessage, IsolatedLoadContext.CreateLogForwarder(nameof(Referee)));

    /// <summary>Sends a request. The battle's start message starts the simulation and FIGHT_FINISHED ends it.</summary>
    public void Send<T>(long roleId, int protoId, T message) =>
        send(roleId, protoId, ProtobufNetUtil.Serialize(message));

    public void Dispose() => send(0, RefereeWorker.StopMessage, []);
}
