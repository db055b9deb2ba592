namespace Orv;

/// <summary>Marks a class as a config table.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ConfigAttribute : BaseAttribute;
