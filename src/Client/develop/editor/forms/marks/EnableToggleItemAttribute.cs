using System.Reflection;

namespace XPlay;

/// <summary>Marks a field that is only used while all given toggle fields have the required value.</summary>
/// <param name="isTrue">Required value of the toggle fields.</param>
/// <param name="toggleNames">Names of fields with an <see cref="EnableToggleAttribute"/>. Unknown names are ignored.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnableToggleItemAttribute(bool isTrue, params string[] toggleNames) : Attribute
{
    public EnableToggleItemAttribute(params string[] toggleNames)
        : this(true, toggleNames)
    {
    }

    public IReadOnlyList<string> toggleNames { get; } = toggleNames;

    public bool isTrue { get; } = isTrue;

    /// <summary>Returns true if a field is used. Always true without this attribute.</summary>
    public static bool EnableChecker(FieldInfo field, IReadOnlyDictionary<string, bool> toggleDict) =>
        field.GetCustomAttribute<EnableToggleItemAttribute>()?.EnableChecker(toggleDict) ?? true;

    public bool EnableChecker(IReadOnlyDictionary<string, bool> toggleDict) =>
        toggleNames.All(name => !toggleDict.TryGetValue(name, out var isOn) || isOn == isTrue);
}
