namespace FleetClient;

/// <summary>
/// Exports a class to scripts from another assembly or a lower folder, where <see cref="ScriptedAttribute"/> can't be
/// used.
/// </summary>
/// <param name="type">The class to export. Derived classes inherit its members.</param>
/// <param name="members">Names of the exported members; empty exports all.</param>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class OffersAttribute(Type type, params string[] members) : Attribute
{
    public Type Type { get; } = type;

    public IReadOnlyList<string> Members { get; } = members;
}
