namespace FleetEngine;

/// <summary>
/// Marks what templates store and copies take over. A component carries its marked fields and properties, private ones
/// included; all others start anew in every copy. On a type the mark stands for all its public fields and settable
/// properties.
/// <para>
/// Values of marked types are copied along, and so are structs, arrays, lists and dictionaries. References to objects and
/// components within the copied tree lead into the copy. Everything else, such as textures and curves, is shared.
/// </para>
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class AuthoredAttribute : Attribute;
