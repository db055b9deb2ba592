namespace FleetClient;

/// <summary>
/// Base class of the generated C# wrappers for Lua tables that implement a <see cref="ScriptPortAttribute"/> interface.
/// </summary>
internal abstract class ScriptPort(ScriptTable table)
{
    public ScriptTable Table { get; } = table;
}
