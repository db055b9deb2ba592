namespace FleetClient;

/// <summary>Overrides how a member of a <see cref="ScriptRowAttribute"/> class is read from a Lua table.</summary>
/// <param name="key">Key in the table; null to skip the member.</param>
/// <param name="readAs">Type of the value in the table, which is then converted to the member's type. Null if they are
/// the same.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ScriptKeyAttribute(string? key, Type? readAs = null) : Attribute
{
    public string? Key { get; } = key;

    public Type? ReadAs { get; } = readAs;
}
