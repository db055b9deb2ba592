/*
 * Calls the Lua function with typed arguments, through Tell when no result is wanted and Ask when
 * one is. Each overload opens a ScriptInvocation, pushes its arguments and leaves the call to the
 * matching Finish, which passes a ScriptException to the machine instead of the caller. The using
 * declaration disposes the invocation on either outcome.
 */
namespace FleetClient;

// Methods that delegates of a Lua function call. Errors are logged, because callers of a delegate don't expect script
// exceptions.
public sealed partial class ScriptFunction
{
    internal void Tell()
    {
        using var call = new ScriptInvocation(this);
        Finish(call);
    }

    internal void Tell<T1>(T1 a)
    {
        using var call = new ScriptInvocation(this);
        call.Push(a);
        Finish(call);
    }

    internal void Tell<T1, T2>(T1 a, T2 b)
    {
        // Arguments are pushed in parameter order, because Lua matches them by position.
        using var call = new ScriptInvocation(this);
        call.Push(a);
        call.Push(b);
        Finish(call);
    }

    internal void Tell<T1, T2, T3>(T1 a, T2 b, T3 c)
    {
        using var call = new ScriptInvocation(this);
        call.Push(a);
        call.Push(b);
        call.Push(c);
        Finish(call);
    }

    internal void Tell<T1, T2, T3, T4>(T1 a, T2 b, T3 c, T4 d)
    {
        using var call = new ScriptInvocation(this);
        call.Push(a);
        call.Push(b);
        call.Push(c);
        call.Push(d);
        Finish(call);
    }

    internal TResult? Ask<TResult>()
    {
        using var call = new ScriptInvocation(this);
        return Finish<TResult>(call);
    }

    /// <summary>
    /// Type arguments list the parameters first and the result last, the same order as in Func.
    /// </summary>
    internal TResult? Ask<T1, TResult>(T1 a)
    {
        using var call = new ScriptInvocation(this);
        call.Push(a);
        return Finish<TResult>(call);
    }

    internal TResult? Ask<T1, T2, TResult>(T1 a, T2 b)
    {
        using var call = new ScriptInvocation(this);
        call.Push(a);
        call.Push(b);
        return Finish<TResult>(call);
    }

    internal TResult? Ask<T1, T2, T3, TResult>(T1 a, T2 b, T3 c)
    {
        using var call = new ScriptInvocation(this);
        call.Push(a);
        call.Push(b);
        call.Push(c);
        return Finish<TResult>(call);
    }

    /// <summary>
    /// Only script errors stop here. Other exceptions still reach the caller, after the invocation
    /// has been disposed.
    /// </summary>
    private void Finish(ScriptInvocation call)
    {
        try
        {
            call.Run();
        }
        catch (ScriptException error)
        {
            Machine.Complain(error);
        }
    }

    private TResult? Finish<TResult>(ScriptInvocation call)
    {
        try
        {
            return call.Ask<TResult>("a function");
        }
        catch (ScriptException error)
        {
            Machine.Complain(error);
            // The caller can't tell a failure from a real default result: a failed Ask<int>
            // returns 0, a failed Ask<string> null.
            return default;
        }
    }
}
