namespace XPlay;

/// <summary>
/// Marks a boolean field that enables or disables other fields. See <see cref="EnableToggleItemAttribute"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnableToggleAttribute : Attribute
{
    /// <summary>Returns the values of an object's toggle fields by name. Null values are left out.</summary>
    public static Dictionary<string, bool> GetEnableDict(object target)
    {
        var toggles = new Dictionary<string, bool>();
        foreach (var field in target.GetType().GetFields())
        {
            if (field.IsDefined(typeof(EnableToggleAttribute), inherit: true) && field.GetValue(target) is { } value)
            {
                toggles[field.Name] = value.ConvertTo<bool>(false);
            }
        }

        return toggles;
    }
}
