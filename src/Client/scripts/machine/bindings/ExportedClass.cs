namespace FleetClient;

/// <summary>Exported class, with the generated function that lists its members.</summary>
internal sealed record ExportedClass(string Name, Type Type, Action<ScriptMembers> AddMembers);
