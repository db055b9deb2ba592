namespace FleetEngine;

/// <summary>
/// Marks a base class or attribute for which the build writes a <see cref="ClassListAttribute"/> into each assembly.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ListedAttribute : Attribute;
