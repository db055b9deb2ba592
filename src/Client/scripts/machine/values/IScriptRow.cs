namespace FleetClient;

/// <summary>Data class that is read from a Lua table. Implemented by generated code.</summary>
internal interface IScriptRow<T> where T : IScriptRow<T>
{
    static abstract T Read(ScriptRowReader row);
}
