namespace FleetClient;

// The globals of the scripts.
public sealed partial class LuaManager
{
    /// <summary>
    /// A global of the scripts as a value of this type, as a rule a <see cref="ScriptPortAttribute"/> interface; null
    /// while no scripts run or when there is none.
    /// </summary>
    public T? GetFromGlobal<T>(string name) where T : class => m_isInit ? MyLuaEnv?.GetGlobal<T>(name) : null;

    /// <summary>A new table; null while no scripts run.</summary>
    public ScriptTable? GetNewTable() => MyLuaEnv?.NewTable();

    /// <summary>A function of a global table; null while no scripts run or when the table lacks it.</summary>
    /// <exception cref="ScriptException">There is no such table.</exception>
    public ScriptFunction? GetFunction(string className, string funcName)
    {
        if (!m_isInit)
        {
            return null;
        }

        var table = GetFromGlobal<ScriptTable>(className) ?? throw new ScriptException($"There is no '{className}'.");
        return table.Get<ScriptFunction>(funcName);
    }

    /// <summary>Calls a function of a global table, if scripts run and the table has it.</summary>
    /// <exception cref="ScriptException">There is no such table, or the function failed.</exception>
    public void CallLuaFun(string className, string funName, params ReadOnlySpan<object?> arguments) =>
        GetFunction(className, funName)?.Call(arguments);

    /// <summary>The same, with all results; null when nothing was called.</summary>
    public object?[]? GetValueByCallLuaFun(string className, string funName) => GetFunction(className, funName)?.Call();
}
