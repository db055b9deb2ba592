using Letter = System.Action<long, int, byte[]>;

namespace FleetClient.LocalServer;

/// <summary>
/// Judges battles between players, one after the other, by fighting each of them along in a world of its own: there
/// everything is judged as clients do it by themselves when they are alone. Any thread. A letter is a message between
/// players and referee as it travels on the line, with the role that has sent it and needn't hear it, or 0.
/// </summary>
internal sealed class Referee : IDisposable
{
    private readonly Letter ask;

    /// <param name="package">The folder that ships with the application, such as out/content/app.</param>
    /// <param name="cache">See <see cref="GameServer.Cache"/>.</param>
    /// <param name="answer">Told of what all players have to hear. Comes on a thread of its own.</param>
    public Referee(string package, string? cache, Letter answer) =>
        ask = new IsolatedLoadContext().Find<Func<string, string?, Letter, Action<bool, string>, Letter>>(
            typeof(RefereeWorker), nameof(RefereeWorker.Open))(
                package, cache, answer, IsolatedLoadContext.LogFor(nameof(Referee)));

    /// <summary>Begins a battle with its message, ends it with the one that it is finished, and asks all else.</summary>
    public void Ask<T>(long roleId, int protoId, T message) =>
        ask(roleId, protoId, ProtobufNetUtil.Serialize(message));

    public void Dispose() => ask(0, RefereeWorker.Closing, []);
}
