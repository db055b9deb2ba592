/*
 * Finds the registry reference of a name by its Number, where 0 means that Add must create it
 * first.
 */
namespace FleetClient;

/// <summary>Cached Lua strings of one virtual machine for frequently used table keys.</summary>
internal sealed class ScriptNames
{
    private int[] references = new int[64];

    public void Push(nint state, ScriptName name)
    {
        if (name.Number < references.Length && references[name.Number] is var reference and not 0)
        {
            Lua.RawGetAt(state, Lua.Registry, reference);
        }
        else
        {
            Add(state, name);
        }
    }

    private void Add(nint state, ScriptName name)
    {
        if (name.Number >= references.Length)
        {
            // Doubling may not be enough: number 200 needs 201 slots, but 64 doubles to 128.
            Array.Resize(ref references, Math.Max(name.Number + 1, references.Length * 2));
        }

        Lua.Push(state, name.Text);
        // Ref pops this copy, which leaves the string on the stack for the caller of Push.
        Lua.PushCopy(state, -1);
        references[name.Number] = Lua.Ref(state, Lua.Registry);
    }
}
