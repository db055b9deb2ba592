namespace FleetClient;

/// <summary>
/// Gives a script the error of a function of the client. Nothing may be raised while frames of this program lie on the
/// stack, as Lua would jump over them. So the function returns with the message as its result, and a hook on that very
/// return, which is Lua's own function for raising errors, does the rest. <see cref="ScriptBudget.Recover"/> takes the
/// hook away again.
/// </summary>
internal static unsafe class ScriptFailure
{
    private static readonly nint raise = LuaExports.Of("lua_error");

    public static int Raise(nint state, Exception error)
    {
        var text = error is ScriptException ? error.Message : $"{error.GetType().Name}: {error.Message}";
        ScriptMachine.Of(state).Failure = error;
        Lua.Push(state, error is ScriptException { HasPlace: true } ? text : $"{LuaDebug.Place(state)}: {text}");
        Lua.SetHook(state, raise, Lua.ReturnHook, 0);
        return 1;
    }
}
