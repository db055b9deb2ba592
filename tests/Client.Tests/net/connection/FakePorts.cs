/*
 * Stands in for the client's login, battle, script and UI code, which the network code reaches
 * through Ports. Notifications go into Calls as short texts in the order they arrive, while the
 * settable properties decide what the network code gets to read.
 */
using PB;

namespace FleetClient.Tests.Net;

/// <summary>Fake for the rest of the client as seen by the network code. Records the calls.</summary>
internal sealed class FakePorts : NullPorts
{
    public List<string> Calls { get; } = [];

    public string? LoginToken { get; set; }

    public S2CFightEnter? FightEnter { get; set; }

    /// <summary>
    /// Null by default, which the client treats differently from an empty name.
    /// </summary>
    public Func<int, string?> GetScriptName { get; set; } = _ => null;

    public bool IsInBattle { get; set; }

    public override long AccountId => 7;

    public override string? Token => LoginToken;

    public override S2CFightEnter? EnterMessage => FightEnter;

    public override bool NeedsServer => IsInBattle;

    public override string? GetMessageName(int protoId) => GetScriptName(protoId);

    public override void ShowToast(string text) => Calls.Add($"tip {text}");

    public override void OpenLoginQueue(LoginQueueInfo info) => Calls.Add($"queue {info.loginQueueIdx}");

    public override void CloseLoginQueue() => Calls.Add("no queue");

    public override void Start() => Calls.Add("scripts");

    public override void PlayOpeningFilm() => Calls.Add("video");

    /// <summary>
    /// Changes state instead of adding to Calls, so tests check FightEnter for null.
    /// </summary>
    public override void ClearEnterMessage() => FightEnter = null;

    public override void ShowNetDelay(int milliseconds) => Calls.Add($"delay {milliseconds}");
}
