namespace FleetClient;

/// <summary>
/// A value that lives in a machine and stays there as long as this object does. It is let go of in the frame after the
/// object was collected.
/// </summary>
public abstract class ScriptReference
{
    private readonly int place;

    private protected ScriptReference(ScriptMachine machine, int place) => (Machine, this.place) = (machine, place);

    ~ScriptReference() => Machine.References.LetGo(place);

    internal ScriptMachine Machine { get; }

    /// <summary>Pushes the value; nil on a machine that it doesn't belong to.</summary>
    internal void Push(nint state)
    {
        if (Machine.HasEnded || ScriptMachine.Of(state) != Machine)
        {
            Lua.PushNil(state);
        }
        else
        {
            Lua.RawGetAt(state, Lua.Registry, place);
        }
    }
}
