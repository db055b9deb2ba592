namespace FleetClient;

/// <summary>Excludes a message's contents from logs, because it contains login or personal data.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ConfidentialAttribute : Attribute;
