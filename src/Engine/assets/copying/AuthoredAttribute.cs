namespace FleetEngine;

/// <summary>
/// Marks what templates store and copies take over. A component carries its marked fields and properties, private ones
/// included; all others start anew in every copy. On a class the mark stands for all its public fields and settable
/// properties.
/// <para>
/// Arrays, lists, dictionaries and plain data are copied along: structs, and classes with a public constructor and
/// members that can be set, which need no marks. References to objects and components within the copied tree lead into
/// the copy. Everything else is shared: assets, and what only its maker can make.
/// </para>
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class AuthoredAttribute : Attribute;
