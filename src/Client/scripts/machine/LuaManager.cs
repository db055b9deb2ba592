namespace FleetClient;

/// <summary>
/// Owns the one machine that runs the scripts: begins it after the login, runs it every frame, ends it on the way back
/// to the login. Main thread.
/// </summary>
public sealed class LuaManager : BaseManager<LuaManager>
{
    /// <summary>The game server's reply to the login, kept for the scripts.</summary>
    public NetMsg? LoginNetMsg { get; set; }

    /// <summary>
    /// A global of the scripts as a value of this type, as a rule a <see cref="ScriptPortAttribute"/> interface; null
    /// while no scripts run or when there is none.
    /// </summary>
    public T? GetFromGlobal<T>(string name) where T : class => null;

    /// <summary>A new table; null while no scripts run.</summary>
    public ScriptTable? GetNewTable() => null;

    /// <summary>Calls a function of a global table; nothing happens while no scripts run or when it is missing.</summary>
    public void CallLuaFun(string className, string funName, params ReadOnlySpan<object?> arguments)
    {
    }
}
