namespace FleetClient;

/// <summary>
/// Reference to a Lua function. Main thread only. Calls do nothing after the virtual machine has been closed. For
/// parameters of exported methods, prefer a delegate type: Lua functions are converted automatically.
/// </summary>
public sealed partial class ScriptFunction : ScriptReference
{
    private readonly List<Delegate> delegates = new(1);

    internal ScriptFunction(ScriptMachine machine, int place) : base(machine, place)
    {
    }

    /// <summary>Calls the function and returns all results. Null if the virtual machine has been closed.</summary>
    /// <exception cref="ScriptException">The script failed.</exception>
    public object?[]? Call(params ReadOnlySpan<object?> arguments)
    {
        using var call = new ScriptInvocation(this);
        foreach (var argument in arguments)
        {
            call.Push(argument);
        }

        return call.AskAll();
    }

    /// <summary>Returns the function as a delegate. Repeated calls return the same instance.</summary>
    internal T As<T>() where T : Delegate
    {
        foreach (var made in delegates)
        {
            if (made is T known)
            {
                return known;
            }
        }

        var added = ScriptDelegates.Make<T>(this);
        delegates.Add(added);
        return added;
    }
}
