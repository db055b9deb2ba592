namespace FleetClient;

/// <summary>The client's side of a table that implements a <see cref="ScriptPortAttribute"/> interface.</summary>
internal abstract class ScriptPort(ScriptTable table)
{
    public ScriptTable Table { get; } = table;
}
