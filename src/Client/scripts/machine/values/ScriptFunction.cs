namespace FleetClient;

/// <summary>
/// A function of the scripts. Main thread. Once its machine has ended, calls do nothing. Parameters of offered methods
/// are better typed as delegates, which scripts' functions turn into by themselves.
/// </summary>
public sealed partial class ScriptFunction : ScriptReference
{
    private readonly List<Delegate> delegates = new(1);

    internal ScriptFunction(ScriptMachine machine, int place) : base(machine, place)
    {
    }

    /// <summary>Calls it and gives all its results; null when its machine has ended.</summary>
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

    /// <summary>The function as a delegate, always the same one for a type.</summary>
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
