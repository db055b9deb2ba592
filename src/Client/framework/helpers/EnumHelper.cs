namespace Orv;

public static class EnumHelper
{
    /// <summary>
    /// Returns the position of a value among the enum's values in ascending order; -1 if the enum doesn't define it.
    /// </summary>
    public static int EnumIndex<T>(int value)
        where T : struct, Enum => Array.IndexOf(Enum.GetValues<T>(), (T)Enum.ToObject(typeof(T), value));

    /// <summary>Parses an enum value by name. Returns the default value if the name is unknown.</summary>
    public static T FromString<T>(string text)
        where T : struct, Enum => Enum.IsDefined(typeof(T), text) ? Enum.Parse<T>(text) : default;
}
