/*
 * Turns the engine's callbacks into text that tests can compare in order: each callback hands a
 * short word to Record, which adds it, with the owner's name in front, to one static list.
 */
namespace FleetEngine.Tests;

/// <summary>Records every engine callback in a shared list, and can run an action on each.</summary>
public class Probe : Component, IFrameUpdate, ILateUpdate, IPhysicsUpdate, IApplicationEvents
{
    /// <summary>
    /// Static, so the calls of different probes are interleaved in the order they happen, and
    /// entries stay until someone removes them.
    /// </summary>
    public static List<string> Calls { get; } = [];

    public Action<string>? On { get; set; }

    protected override void OnCreated() => Record("created");

    protected override void OnEnabled() => Record("enabled");

    protected override void OnStarted() => Record("started");

    protected override void OnDisabled() => Record("disabled");

    protected override void OnDestroyed() => Record("destroyed");

    public void FrameUpdate() => Record("frame");

    public void LateUpdate() => Record("late");

    public void PhysicsUpdate() => Record("physics");

    public void OnPause(bool paused) => Record($"pause {paused}");

    public void OnFocus(bool focused) => Record($"focus {focused}");

    public void OnQuit() => Record($"quit {App.IsQuitting}");

    /// <summary>
    /// The entry is added before the action runs, so calls caused by the action come after it in
    /// the list.
    /// </summary>
    private void Record(string call)
    {
        Calls.Add($"{Owner.Name} {call}");
        On?.Invoke(call);
    }
}

[ExecutionOrder(-5)]
public sealed class EarlyProbe : Probe;
