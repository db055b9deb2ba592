namespace Orv;

/// <summary>Marks the class of a config table.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ConfigAttribute : Attribute;
