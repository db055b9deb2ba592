namespace FleetEngine.Tests;

/// <summary>Records every engine callback in a shared list, and can run an action on each.</summary>
public class Probe : Component, IFrameUpdate, ILateUpdate, IPhysicsUpdate, IApplicationEvents
{
    public static List<string> Calls { get; } = [];

    public Action<string>? On { get; set; }

    protected override void OnCreated() => Say("created");

    protected override void OnEnabled() => Say("enabled");

    protected override void OnStarted() => Say("started");

    protected override void OnDisabled() => Say("disabled");

    protected override void OnDestroyed() => Say("destroyed");

    public void FrameUpdate() => Say("frame");

    public void LateUpdate() => Say("late");

    public void PhysicsUpdate() => Say("physics");

    public void OnPause(bool paused) => Say($"pause {paused}");

    public void OnFocus(bool focused) => Say($"focus {focused}");

    public void OnQuit() => Say($"quit {App.IsQuitting}");

    private void Say(string call)
    {
        Calls.Add($"{Owner.Name} {call}");
        On?.Invoke(call);
    }
}

[ExecutionOrder(-5)]
public sealed class EarlyProbe : Probe;
