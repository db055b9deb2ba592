namespace FleetClient.Bench;

/// <summary>Lua table that the client calls in <see cref="ScriptBenchmark"/>.</summary>
[ScriptPort]
public interface IScriptEcho
{
    int Echo(int value);
}
