namespace FleetClient;

/// <summary>
/// Reference to a Lua function. Main thread only. Calls do nothing after the virtual machine has been closed. For
/// parameters of exported methods, prefer a delegate type: Lua functions are converted automatically.
/// </summary>
public sealed class ScriptFunction : ScriptReference
{
    private readonly List<Delegate> delegates = new(1);

    internal ScriptFunction(ScriptMachine machine, int reference) : base(machine, reference)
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
        foreach (var cachedDelegate in delegates)
        {
            if (cachedDelegate is T existing)
            {
                return existing;
            }
        }

        var newDelegate = ScriptDelegates.Create<T>(this);
        delegates.Add(newDelegate);
        return newDelegate;
    }

    internal void InvokeAction()
    {
        using var call = new ScriptInvocation(this);
        RunAndLogErrors(call);
    }

    internal void InvokeAction<T1>(T1 a)
    {
        using var call = new ScriptInvocation(this);
        call.Push(a);
        RunAndLogErrors(call);
    }

    internal void InvokeAction<T1, T2>(T1 a, T2 b)
    {
        using var call = new ScriptInvocation(this);
        call.Push(a);
        call.Push(b);
        RunAndLogErrors(call);
    }

    internal void InvokeAction<T1, T2, T3>(T1 a, T2 b, T3 c)
    {
        using var call = new ScriptInvocation(this);
        call.Push(a);
        call.Push(b);
        call.Push(c);
        RunAndLogErrors(call);
    }

    internal void InvokeAction<T1, T2, T3, T4>(T1 a, T2 b, T3 c, T4 d)
    {
        using var call = new ScriptInvocation(this);
        call.Push(a);
        call.Push(b);
        call.Push(c);
        call.Push(d);
        RunAndLogErrors(call);
    }

    internal TResult? InvokeFunc<TResult>()
    {
        using var call = new ScriptInvocation(this);
        return RunAndLogErrors<TResult>(call);
    }

    internal TResult? InvokeFunc<T1, TResult>(T1 a)
    {
        using var call = new ScriptInvocation(this);
        call.Push(a);
        return RunAndLogErrors<TResult>(call);
    }

    internal TResult? InvokeFunc<T1, T2, TResult>(T1 a, T2 b)
    {
        using var call = new ScriptInvocation(this);
        call.Push(a);
        call.Push(b);
        return RunAndLogErrors<TResult>(call);
    }

    internal TResult? InvokeFunc<T1, T2, T3, TResult>(T1 a, T2 b, T3 c)
    {
        using var call = new ScriptInvocation(this);
        call.Push(a);
        call.Push(b);
        call.Push(c);
        return RunAndLogErrors<TResult>(call);
    }

    /// <summary>Calls the function for a delegate, whose callers don't expect script exceptions: errors are logged.</summary>
    private void RunAndLogErrors(ScriptInvocation call)
    {
        try
        {
            call.Run();
        }
        catch (ScriptException error)
        {
            Machine.LogOnce(error);
        }
    }

    private TResult? RunAndLogErrors<TResult>(ScriptInvocation call)
    {
        try
        {
            return call.Ask<TResult>("a function");
        }
        catch (ScriptException error)
        {
            Machine.LogOnce(error);
            return default;
        }
    }
}
