namespace FleetClient;

/// <summary>Chinese display name of a field, for editors of templates.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ChineseLabelAttribute(string header) : Attribute
{
    public string header { get; } = header;
}

/// <summary>Chinese display name of an enum field, for editors of templates.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class EnumLabelAttribute(string header) : Attribute
{
    public string header { get; } = header;
}
