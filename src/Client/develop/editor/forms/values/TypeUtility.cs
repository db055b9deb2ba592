using System.Globalization;

namespace XPlay;

/// <summary>Converts between types that are only known at runtime.</summary>
public static class TypeUtility
{
    /// <summary>Type name without namespaces, such as "List&lt;Int32&gt;".</summary>
    public static string GetSimpleName(this Type type) => type.IsGenericType
        ? $"{type.Name.Split('`')[0]}<{string.Join(',', type.GetGenericArguments().Select(GetSimpleName))}>"
        : type.Name;

    /// <summary>Creates an object with the default constructor. Returns "" for strings.</summary>
    /// <exception cref="MissingMethodException">The type has no default constructor.</exception>
    public static object CreateInstance(this Type type) => type == typeof(string) ? "" : Activator.CreateInstance(type)!;

    public static T CreateInstance<T>() => (T)CreateInstance(typeof(T));

    public static object? GetDefaultValue(this Type type) => type.IsValueType ? Activator.CreateInstance(type) : null;

    public static T? GetDefaultValue<T>() => (T?)GetDefaultValue(typeof(T));

    /// <summary>
    /// True if <see cref="ConvertTo(object?, Type)"/> supports these types. The value may still be invalid.
    /// </summary>
    public static bool ConvertToChecker(Type? from, Type? to) => from is not null && to is not null
        && (to.IsAssignableFrom(from) || (IsConvertible(from) && IsConvertible(to)));

    /// <summary>Converts a value. Enums are parsed from their name, ignoring case, or from their number.</summary>
    public static object? ConvertTo(this object? value, Type to) => !to.IsEnum
        ? Convert.ChangeType(value, to, CultureInfo.InvariantCulture)
        : value is string name ? Enum.Parse(to, name, ignoreCase: true) : Enum.ToObject(to, value!);

    /// <summary>Like <see cref="ConvertTo(object?, Type)"/>, but returns a default instead of throwing.</summary>
    /// <param name="createsDefault">
    /// True to return a new object as default, false to return <paramref name="defaultValue"/>.
    /// </param>
    public static object? ConvertTo(this object? value, Type to, bool createsDefault, object? defaultValue)
    {
        try
        {
            if (ConvertToChecker(value?.GetType(), to))
            {
                return to.IsInstanceOfType(value) ? value : ConvertTo(value, to);
            }
        }
        catch (Exception error) when (error is FormatException or InvalidCastException or OverflowException or ArgumentException)
        {
            // The value can't be converted: return the default.
        }

        return createsDefault ? CreateInstance(to) : defaultValue;
    }

    public static object? ConvertTo(this object? value, Type to, object? defaultValue) =>
        ConvertTo(value, to, createsDefault: false, defaultValue);

    public static T? ConvertTo<T>(this object? value, T? defaultValue) => (T?)ConvertTo(value, typeof(T), defaultValue);

    public static object? ConvertAutoTo(this object? value, Type to) =>
        ConvertTo(value, to, createsDefault: true, defaultValue: null);

    public static T? ConvertAutoTo<T>(this object? value) => (T?)ConvertAutoTo(value, typeof(T));

    private static bool IsConvertible(Type type) => type.IsEnum || Type.GetTypeCode(type) >= TypeCode.Boolean;
}
