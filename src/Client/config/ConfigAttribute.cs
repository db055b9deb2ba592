namespace Orv;

/// <summary>Marks the classes of config tables.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ConfigAttribute : BaseAttribute;
