namespace FleetClient;

/// <summary>Names a value for those who edit it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ChineseLabelAttribute(string header) : Attribute
{
    public string header { get; } = header;
}

/// <summary>The same for an enumeration.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class EnumLabelAttribute(string header) : Attribute
{
    public string header { get; } = header;
}
