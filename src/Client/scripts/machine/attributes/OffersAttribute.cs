namespace FleetClient;

/// <summary>
/// Exports a class that can't have a <see cref="ScriptedAttribute"/>, because it is in another assembly or in a folder
/// that can't reference the script code.
/// </summary>
/// <param name="type">The class to export. Derived classes inherit its members.</param>
/// <param name="members">Names of the exported members; empty exports all.</param>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class OffersAttribute(Type type, params string[] members) : Attribute
{
    public Type Type { get; } = type;

    public IReadOnlyList<string> Members { get; } = members;
}
