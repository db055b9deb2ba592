using System.Collections;
using System.ComponentModel;
using System.ComponentModel.DataAnnotations;
using System.Globalization;
using System.Reflection;

namespace XPlay;

/// <summary>A field of a record that an editor form can read and write.</summary>
public sealed class FormField
{
    private readonly Func<object?> getValue;
    private readonly Action<object?> setValue;
    private readonly FieldInfo? fieldInfo;
    private readonly object? target;

    private FormField(MemberInfo member, Type type, Func<object?> read, Action<object?> write, object? target)
    {
        (Name, Type, this.getValue, this.setValue, this.target) = (member.Name, type, read, write, target);
        (fieldInfo, Unit) = (member as FieldInfo, FieldUnits.GetUnit(member));
        Description = member.GetCustomAttribute<DescriptionAttribute>()?.Description
            ?? FieldDescriptions.GetDescription(member.DeclaringType, member.Name);
        Range = member.GetCustomAttribute<RangeAttribute>();
    }

    public string Name { get; }

    public Type Type { get; }

    /// <summary>Unit of a number, or "".</summary>
    public string Unit { get; }

    /// <summary>Description, or "" if the name is self-explanatory.</summary>
    public string Description { get; }

    /// <summary>Valid range of a number; null if any value is allowed.</summary>
    public RangeAttribute? Range { get; }

    public object? Value
    {
        get => getValue();
        set => setValue(value);
    }

    /// <summary>Value as text, independent of the system's language.</summary>
    public string Text => Convert.ToString(Value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>True if the field is currently used. Other fields of the record can disable it.</summary>
    public bool IsOn => fieldInfo is null || target is null
        || EnableToggleItemAttribute.EnableChecker(fieldInfo, EnableToggleAttribute.GetEnableDict(target));

    /// <summary>True if the enum is a set of flags.</summary>
    public bool IsFlags => fieldInfo?.IsDefined(typeof(EnumFlagsAttribute)) == true;

    /// <summary>Components of a vector. Empty for single values.</summary>
    public IReadOnlyList<FormField> Parts
    {
        get
        {
            const BindingFlags PublicMembers = BindingFlags.Instance | BindingFlags.Public;
            return Type is not { IsValueType: true, IsPrimitive: false, IsEnum: false } ? []
                : Type.GetFields(PublicMembers) is { Length: > 0 } fields
                    ? [.. fields.Select(member => CreatePart(member, member.FieldType, member.GetValue, member.SetValue))]
                    : [.. Type.GetProperties(PublicMembers).Where(static member => member.CanWrite)
                        .Select(member => CreatePart(member, member.PropertyType, member.GetValue, member.SetValue))];
        }
    }

    /// <summary>Returns the fields or properties with these names, except read-only ones.</summary>
    public static IEnumerable<FormField> CreateFields(object target, params string[] names) =>
        from name in names
        let member = (MemberInfo?)target.GetType().GetField(name) ?? target.GetType().GetProperty(name)
        where member is FieldInfo or PropertyInfo { CanWrite: true }
        select CreateField(target, member);

    /// <summary>Returns all fields that a form can display. Lists and hidden fields are left out.</summary>
    /// <param name="declaredOnly">True to leave out inherited fields.</param>
    public static IEnumerable<FormField> CreateAllFields(object target, bool declaredOnly = false) =>
        from field in target.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public)
        where !declaredOnly || field.DeclaringType == target.GetType()
        where field.FieldType == typeof(string) || !typeof(IEnumerable).IsAssignableFrom(field.FieldType)
        where field.GetCustomAttribute<BrowsableAttribute>() is not { Browsable: false }
        select CreateField(target, field);

    /// <summary>Parses a text entered by the user and sets the value. An invalid text doesn't change it.</summary>
    /// <returns>Error message, or null on success.</returns>
    public string? SetFromText(string text)
    {
        if (Type == typeof(string))
        {
            Value = text.Length == 0 && Value is null ? null : text;
            return null;
        }

        try
        {
            // Parse floats strictly: the general conversion ignores commas and would read "37,5" as 375.
            var value = Type == typeof(float)
                ? float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture)
                : text.Trim().ConvertTo(Type)!;
            if (value is float number && !float.IsFinite(number))
            {
                return "超出范围";
            }

            if (Range?.IsValid(value) == false)
            {
                return $"须在 {Range.Minimum} 到 {Range.Maximum} 之间";
            }

            Value = value;
            return null;
        }
        catch (FormatException)
        {
            return Type == typeof(float) ? "不是数字" : "不是整数";
        }
        catch (OverflowException)
        {
            return "超出范围";
        }
    }

    private static FormField CreateField(object target, MemberInfo member) => member is FieldInfo field
        ? new FormField(field, field.FieldType, () => field.GetValue(target), value => field.SetValue(target, value), target)
        : CreateField(target, (PropertyInfo)member);

    private static FormField CreateField(object target, PropertyInfo property) => new(
        property, property.PropertyType, () => property.GetValue(target), value => property.SetValue(target, value), target);

    /// <summary>Creates a field for one component of a vector. Writing it writes the whole vector back.</summary>
    private FormField CreatePart(
        MemberInfo member, Type type, Func<object?, object?> getPart, Action<object?, object?> setPart) => new(
        member, type, () => getPart(Value), value =>
        {
            var vector = Value;
            setPart(vector, value);
            Value = vector;
        },
        target: null);
}
