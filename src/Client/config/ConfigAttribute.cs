namespace Orv;

/// <summary>Marks the class of a config table.</summary>
public sealed class ConfigAttribute : BaseAttribute;
