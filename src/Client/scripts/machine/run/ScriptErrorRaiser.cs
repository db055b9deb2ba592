using System.Runtime.CompilerServices;

namespace FleetClient;

/// <summary>
/// Raises a C# exception as a Lua error. Lua errors jump over stack frames, so they must not be raised while managed
/// frames are on the stack. Instead, the C# function returns the message, and a return hook calls Lua's own error
/// function. <see cref="ScriptBudget.Recover"/> removes the hook.
/// </summary>
internal static unsafe class ScriptErrorRaiser
{
    private static readonly nint luaErrorFunction = LuaExports.GetAddress("lua_error");

    [MethodImpl(MethodImplOptions.NoInlining)]
    public static int Raise(nint state, Exception error)
    {
        var text = error is ScriptException ? error.Message : $"{error.GetType().Name}: {error.Message}";
        ScriptMachine.FromState(state).Failure = error;
        Lua.Push(state, error is ScriptException { HasPosition: true } ? text : $"{LuaDebug.GetPosition(state)}: {text}");
        Lua.SetHook(state, luaErrorFunction, Lua.ReturnHook, 0);
        return 1;
    }
}
