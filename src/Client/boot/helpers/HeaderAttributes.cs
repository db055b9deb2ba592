namespace FleetClient;

/// <summary>Display name of a field for editors.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ChineseLabelAttribute(string header) : Attribute
{
    public string header { get; } = header;
}

/// <summary>Display name of an enum field for editors.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class EnumLabelAttribute(string header) : Attribute
{
    public string header { get; } = header;
}
