using System.Globalization;

namespace XPlay;

/// <summary>Turns values into those of another type, as the type says.</summary>
public static class TypeUtility
{
    /// <summary>The name as code writes it, without namespaces: "List&lt;Int32&gt;".</summary>
    public static string GetSimpleName(this Type type) => type.IsGenericType
        ? $"{type.Name.Split('`')[0]}<{string.Join(',', type.GetGenericArguments().Select(GetSimpleName))}>"
        : type.Name;

    /// <summary>A new object; of texts the empty one.</summary>
    /// <exception cref="MissingMethodException">It can't be made without arguments.</exception>
    public static object CreateInstance(this Type type) => type == typeof(string) ? "" : Activator.CreateInstance(type)!;

    public static T CreateInstance<T>() => (T)CreateInstance(typeof(T));

    public static object? GetDefaultValue(this Type type) => type.IsValueType ? Activator.CreateInstance(type) : null;

    public static T? GetDefaultValue<T>() => (T?)GetDefaultValue(typeof(T));

    /// <summary>Whether <see cref="ConvertTo(object?, Type)"/> may be tried.</summary>
    public static bool ConvertToChecker(Type? from, Type? to) => from is not null && to is not null
        && (to.IsAssignableFrom(from) || (IsConvertible(from) && IsConvertible(to)));

    /// <summary>Enumerations come from their names in any case, or from their numbers.</summary>
    public static object? ConvertTo(this object? from, Type to) => !to.IsEnum
        ? Convert.ChangeType(from, to, CultureInfo.InvariantCulture)
        : from is string name ? Enum.Parse(to, name, ignoreCase: true) : Enum.ToObject(to, from!);

    /// <summary>The same without a failure: what can't be converted gives something else.</summary>
    /// <param name="autoDefault">Whether that is a new object.</param>
    public static object? ConvertTo(this object? from, Type to, bool autoDefault, object? defaultValue)
    {
        try
        {
            if (ConvertToChecker(from?.GetType(), to))
            {
                return to.IsInstanceOfType(from) ? from : ConvertTo(from, to);
            }
        }
        catch (Exception error) when (error is FormatException or InvalidCastException or OverflowException or ArgumentException)
        {
            // The value is none of that type.
        }

        return autoDefault ? CreateInstance(to) : defaultValue;
    }

    public static object? ConvertTo(this object? from, Type to, object? defaultValue) =>
        ConvertTo(from, to, autoDefault: false, defaultValue);

    public static T? ConvertTo<T>(this object? from, T? defaultValue) => (T?)ConvertTo(from, typeof(T), defaultValue);

    public static object? ConvertAutoTo(this object? from, Type to) =>
        ConvertTo(from, to, autoDefault: true, defaultValue: null);

    public static T? ConvertAutoTo<T>(this object? from) => (T?)ConvertAutoTo(from, typeof(T));

    private static bool IsConvertible(Type type) => type.IsEnum || Type.GetTypeCode(type) >= TypeCode.Boolean;
}
