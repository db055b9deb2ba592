namespace FleetEngine;

/// <summary>
/// Marks a class whose heirs the build lists in each assembly, or an attribute whose bearers it lists:
/// <see cref="ClassListAttribute"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ListedAttribute : Attribute;
