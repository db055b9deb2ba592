namespace FleetClient;

/// <summary>A record that is read from a script table; the build implements it.</summary>
internal interface IScriptRow<T> where T : IScriptRow<T>
{
    static abstract T Read(ScriptRowReader row);
}
