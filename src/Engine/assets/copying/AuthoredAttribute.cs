namespace FleetEngine;

/// <summary>
/// Marks fields and properties that templates can set and that are copied when an object is instantiated. Private members
/// can be marked too. Unmarked members of a component have their initial values in every copy. On a class, marks all public
/// fields and settable properties.
/// <para>
/// Arrays, lists, dictionaries and plain data are copied by value. Plain data are structs, and classes with a public
/// constructor and settable members; their members needn't be marked. References to objects and components of the copied
/// tree then refer to their copies. All other objects, such as assets, are shared.
/// </para>
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class AuthoredAttribute : Attribute;
