using System.Collections.Concurrent;

namespace FleetClient;

/// <summary>Lua tables and functions referenced by C# code.</summary>
internal sealed class ScriptReferences(ScriptMachine machine)
{
    private readonly Dictionary<long, WeakReference<ScriptFunction>> functions = [];
    private readonly ConcurrentQueue<int> pendingReleases = new();

    /// <summary>
    /// Registry reference of the function ids, by Lua function. Weak, so it doesn't keep the functions alive.
    /// </summary>
    private readonly int functionIdsReference = machine.CreateWeakTable("k"u8);
    private long lastFunctionId;

    public ScriptTable ReadTable(nint state, int index)
    {
        Lua.PushCopy(state, index);
        return new ScriptTable(machine, Lua.Ref(state, Lua.Registry));
    }

    /// <summary>Returns the C# object for a Lua function: the same one as long as it is in use.</summary>
    public unsafe ScriptFunction ReadFunction(nint state, int index)
    {
        Lua.RawGetAt(state, Lua.Registry, functionIdsReference);
        Lua.PushCopy(state, index);
        var functionId = Lua.RawGet(state, -2) == LuaType.Number ? Lua.ToInteger(state, -1, null) : 0;
        Lua.Pop(state);
        if (!functions.TryGetValue(functionId, out var weakReference) || !weakReference.TryGetTarget(out var function))
        {
            Lua.PushCopy(state, index);
            function = new ScriptFunction(machine, Lua.Ref(state, Lua.Registry));
            functions.Remove(functionId);
            functions.Add(++lastFunctionId, new WeakReference<ScriptFunction>(function));
            Lua.PushCopy(state, index);
            Lua.Push(state, lastFunctionId);
            Lua.RawSet(state, -3);
        }

        Lua.Pop(state);
        return function;
    }

    /// <summary>Queues a reference for release. Thread-safe.</summary>
    public void QueueRelease(int reference) => pendingReleases.Enqueue(reference);

    /// <summary>Releases references that C# code no longer uses.</summary>
    public void ReleaseUnused()
    {
        if (pendingReleases.IsEmpty)
        {
            return;
        }

        while (pendingReleases.TryDequeue(out var reference))
        {
            Lua.Unref(machine.State, Lua.Registry, reference);
        }

        foreach (var (functionId, function) in functions)
        {
            if (!function.TryGetTarget(out _))
            {
                functions.Remove(functionId);
            }
        }
    }
}
