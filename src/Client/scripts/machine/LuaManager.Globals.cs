namespace FleetClient;

// Access to global Lua variables.
public sealed partial class LuaManager
{
    /// <summary>
    /// Returns a global Lua value, usually as a <see cref="ScriptPortAttribute"/> interface. Null if it doesn't exist or
    /// no scripts are running.
    /// </summary>
    public T? GetFromGlobal<T>(string name) where T : class => m_isInit ? MyLuaEnv?.GetGlobal<T>(name) : null;

    /// <summary>Creates an empty Lua table. Null while no scripts are running.</summary>
    public ScriptTable? GetNewTable() => MyLuaEnv?.NewTable();

    /// <summary>
    /// Returns a function of a global table. Null if the table has no such function or no scripts are running.
    /// </summary>
    /// <exception cref="ScriptException">The table doesn't exist.</exception>
    public ScriptFunction? GetFunction(string className, string funcName)
    {
        if (!m_isInit)
        {
            return null;
        }

        var table = GetFromGlobal<ScriptTable>(className) ?? throw new ScriptException($"There is no '{className}'.");
        return table.Get<ScriptFunction>(funcName);
    }

    /// <summary>
    /// Calls a function of a global table. Does nothing if the function doesn't exist or no scripts are running.
    /// </summary>
    /// <exception cref="ScriptException">The table doesn't exist, or the function failed.</exception>
    public void CallLuaFun(string className, string funName, params ReadOnlySpan<object?> arguments) =>
        GetFunction(className, funName)?.Call(arguments);

    /// <summary>Like <see cref="CallLuaFun"/>, but returns all results. Null if nothing was called.</summary>
    public object?[]? GetValueByCallLuaFun(string className, string funName) => GetFunction(className, funName)?.Call();
}
