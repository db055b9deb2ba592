namespace FleetEngine;

/// <summary>
/// On a number with one bit for each layer: templates write the layers' names, "Default, UI", instead of the number.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class LayerMaskAttribute : Attribute;
