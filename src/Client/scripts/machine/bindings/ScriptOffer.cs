namespace FleetClient;

/// <summary>A class that scripts see, and the generated function that lists its members.</summary>
internal sealed record ScriptOffer(string Name, Type Type, Action<ScriptMembers> Describe);
