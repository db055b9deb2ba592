namespace XPlay;

/// <summary>Marks a field that switches others on and off, see <see cref="EnableToggleItemAttribute"/>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnableToggleAttribute : Attribute
{
    /// <summary>What the switches of an object say, by their names. Those without a value are left out.</summary>
    public static Dictionary<string, bool> GetEnableDict(object target)
    {
        var switches = new Dictionary<string, bool>();
        foreach (var field in target.GetType().GetFields())
        {
            if (field.IsDefined(typeof(EnableToggleAttribute), inherit: true) && field.GetValue(target) is { } value)
            {
                switches[field.Name] = value.ConvertTo<bool>(false);
            }
        }

        return switches;
    }
}
