namespace FleetClient;

/// <summary>Marks a message whose bytes must not reach a log: those of the login, and personal data.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ConfidentialAttribute : Attribute;
