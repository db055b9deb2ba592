using System.Collections;
using System.ComponentModel;
using System.ComponentModel.DataAnnotations;
using System.Globalization;
using System.Reflection;

namespace XPlay;

/// <summary>One value of a record, as a form reads and writes it.</summary>
public sealed class FormField
{
    private readonly Func<object?> read;
    private readonly Action<object?> write;
    private readonly FieldInfo? mark;
    private readonly object? target;

    private FormField(MemberInfo member, Type type, Func<object?> read, Action<object?> write, object? target)
    {
        (Name, Type, this.read, this.write, this.target) = (member.Name, type, read, write, target);
        (mark, Unit) = (member as FieldInfo, FieldUnits.Of(member));
        Description = member.GetCustomAttribute<DescriptionAttribute>()?.Description
            ?? FieldCaptions.Of(member.DeclaringType, member.Name);
        Range = member.GetCustomAttribute<RangeAttribute>();
    }

    public string Name { get; }

    public Type Type { get; }

    /// <summary>What a number counts; empty when it is a plain number.</summary>
    public string Unit { get; }

    /// <summary>What it means; empty when its name says so.</summary>
    public string Description { get; }

    /// <summary>Between which a number has to be; any when there is none.</summary>
    public RangeAttribute? Range { get; }

    public object? Value
    {
        get => read();
        set => write(value);
    }

    /// <summary>The value as people write it.</summary>
    public string Text => Convert.ToString(Value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>Whether the record's own switches let the value count.</summary>
    public bool IsOn => mark is null || target is null
        || EnableToggleItemAttribute.EnableChecker(mark, EnableToggleAttribute.GetEnableDict(target));

    /// <summary>Whether an enumeration is a set of flags.</summary>
    public bool IsFlags => mark?.IsDefined(typeof(EnumFlagsAttribute)) == true;

    /// <summary>The numbers that a vector consists of; none for a single value.</summary>
    public IReadOnlyList<FormField> Parts
    {
        get
        {
            const BindingFlags Open = BindingFlags.Instance | BindingFlags.Public;
            return Type is not { IsValueType: true, IsPrimitive: false, IsEnum: false } ? []
                : Type.GetFields(Open) is { Length: > 0 } fields
                    ? [.. fields.Select(one => PartOf(one, one.FieldType, one.GetValue, one.SetValue))]
                    : [.. Type.GetProperties(Open).Where(static one => one.CanWrite)
                        .Select(one => PartOf(one, one.PropertyType, one.GetValue, one.SetValue))];
        }
    }

    /// <summary>These members of an object, without those that can't be written.</summary>
    public static IEnumerable<FormField> Of(object target, params string[] names) =>
        from name in names
        let member = (MemberInfo?)target.GetType().GetField(name) ?? target.GetType().GetProperty(name)
        where member is FieldInfo or PropertyInfo { CanWrite: true }
        select Of(target, member);

    /// <summary>All fields of an object that a form can show; lists and hidden ones are left out.</summary>
    /// <param name="ownOnly">Without those of its base.</param>
    public static IEnumerable<FormField> AllOf(object target, bool ownOnly = false) =>
        from field in target.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public)
        where !ownOnly || field.DeclaringType == target.GetType()
        where field.FieldType == typeof(string) || !typeof(IEnumerable).IsAssignableFrom(field.FieldType)
        where field.GetCustomAttribute<BrowsableAttribute>() is not { Browsable: false }
        select Of(target, field);

    /// <summary>Takes over what somebody has written. What it can't be leaves the value as it is.</summary>
    /// <returns>What is wrong with it; none when it was taken.</returns>
    public string? Enter(string text)
    {
        if (Type == typeof(string))
        {
            Value = text.Length == 0 && Value is null ? null : text;
            return null;
        }

        try
        {
            // Otherwise commas would count for nothing: 37,5 would be 375.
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

    private static FormField Of(object target, MemberInfo member) => member is FieldInfo field
        ? new FormField(field, field.FieldType, () => field.GetValue(target), value => field.SetValue(target, value), target)
        : Of(target, (PropertyInfo)member);

    private static FormField Of(object target, PropertyInfo property) => new(
        property, property.PropertyType, () => property.GetValue(target), value => property.SetValue(target, value), target);

    /// <summary>A number inside of a vector, which is written back as a whole.</summary>
    private FormField PartOf(MemberInfo part, Type type, Func<object?, object?> get, Action<object?, object?> set) => new(
        part, type, () => get(Value), value =>
        {
            var whole = Value;
            set(whole, value);
            Value = whole;
        },
        target: null);
}
