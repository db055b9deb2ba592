using System.Reflection;

namespace XPlay;

/// <summary>A field that counts only while all these switches stand as they must.</summary>
/// <param name="isTrue">How they must stand.</param>
/// <param name="toggleNames">Fields that bear an <see cref="EnableToggleAttribute"/>; unknown ones don't matter.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnableToggleItemAttribute(bool isTrue, params string[] toggleNames) : Attribute
{
    public EnableToggleItemAttribute(params string[] toggleNames)
        : this(true, toggleNames)
    {
    }

    public IReadOnlyList<string> toggleNames { get; } = toggleNames;

    public bool isTrue { get; } = isTrue;

    /// <summary>Whether a field counts; one without this mark always does.</summary>
    public static bool EnableChecker(FieldInfo field, IReadOnlyDictionary<string, bool> toggleDict) =>
        field.GetCustomAttribute<EnableToggleItemAttribute>()?.EnableChecker(toggleDict) ?? true;

    public bool EnableChecker(IReadOnlyDictionary<string, bool> toggleDict) =>
        toggleNames.All(name => !toggleDict.TryGetValue(name, out var isOn) || isOn == isTrue);
}
