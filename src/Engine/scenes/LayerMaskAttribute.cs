namespace FleetEngine;

/// <summary>
/// Marks an integer as a layer mask. Templates then contain layer names, such as "Default, UI", instead of the number.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class LayerMaskAttribute : Attribute;
