namespace FleetClient;

/// <summary>
/// Reference to a Lua value, which keeps it from being garbage-collected. The Lua value is released in the frame after
/// this object was collected.
/// </summary>
public abstract class ScriptReference
{
    private readonly int reference;

    private protected ScriptReference(ScriptMachine machine, int reference) => (Machine, this.reference) = (machine, reference);

    ~ScriptReference() => Machine.References.QueueRelease(reference);

    internal ScriptMachine Machine { get; }

    /// <summary>Pushes the value, or nil if it belongs to another virtual machine.</summary>
    internal void Push(nint state)
    {
        if (Machine.IsDisposed || ScriptMachine.FromState(state) != Machine)
        {
            Lua.PushNil(state);
        }
        else
        {
            Lua.RawGetAt(state, Lua.Registry, reference);
        }
    }
}
