/*
 * Stands in for the client's login, battle, script and UI code. Notifications go into Told as
 * short texts in the order they arrive, while the settable properties decide what the overridden
 * getters return.
 */
using PB;

namespace FleetClient.Tests.Net;

/// <summary>Fake for the rest of the client as seen by the network code. Records the calls.</summary>
internal sealed class Neighbours : NullPorts
{
    public List<string> Told { get; } = [];

    public string? LoginToken { get; set; }

    public S2CFightEnter? FightEnter { get; set; }

    /// <summary>
    /// Null by default, so GetMessageName finds no name until a test supplies a function.
    /// </summary>
    public Func<int, string?> ScriptName { get; set; } = _ => null;

    public bool IsInBattle { get; set; }

    public override long AccountId => 7;

    public override string? Token => LoginToken;

    public override S2CFightEnter? EnterMessage => FightEnter;

    public override bool NeedsServer => IsInBattle;

    public override string? GetMessageName(int protoId) => ScriptName(protoId);

    public override void ShowToast(string text) => Told.Add($"tip {text}");

    public override void OpenLoginQueue(LoginQueueInfo place) => Told.Add($"queue {place.loginQueueIdx}");

    public override void CloseLoginQueue() => Told.Add("no queue");

    public override void Start() => Told.Add("scripts");

    public override void PlayOpeningFilm() => Told.Add("video");

    /// <summary>
    /// Changes state instead of adding to Told, so the effect shows in FightEnter.
    /// </summary>
    public override void ClearEnterMessage() => FightEnter = null;

    public override void ShowNetDelay(int milliseconds) => Told.Add($"delay {milliseconds}");
}
