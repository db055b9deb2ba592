namespace Orv;

/// <summary>Registers a class as a config table, so that it can be loaded by its type.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ConfigAttribute : BaseAttribute;
