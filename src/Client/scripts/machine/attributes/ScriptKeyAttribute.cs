namespace FleetClient;

/// <summary>Where a member of a <see cref="ScriptRowAttribute"/> record is read from, if not by the rule.</summary>
/// <param name="key">The table's key; null for a member that is never read.</param>
/// <param name="readAs">The type to read, which is then turned into the member's; none for the member's own.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ScriptKeyAttribute(string? key, Type? readAs = null) : Attribute
{
    public string? Key { get; } = key;

    public Type? ReadAs { get; } = readAs;
}
