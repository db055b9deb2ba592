namespace FleetClient;

/// <summary>Cached Lua strings of one virtual machine for frequently used table keys.</summary>
internal sealed class ScriptNames
{
    private int[] places = new int[64];

    public void Push(nint state, ScriptName name)
    {
        if (name.Number < places.Length && places[name.Number] is var place and not 0)
        {
            Lua.RawGetAt(state, Lua.Registry, place);
        }
        else
        {
            Add(state, name);
        }
    }

    private void Add(nint state, ScriptName name)
    {
        if (name.Number >= places.Length)
        {
            Array.Resize(ref places, Math.Max(name.Number + 1, places.Length * 2));
        }

        Lua.Push(state, name.Text);
        Lua.PushCopy(state, -1);
        places[name.Number] = Lua.Ref(state, Lua.Registry);
    }
}
