namespace Orv;

public static class EnumHelper
{
    /// <summary>The position of the value among the defined ones in ascending order, or -1.</summary>
    public static int EnumIndex<T>(int value)
        where T : struct, Enum => Array.IndexOf(Enum.GetValues<T>(), (T)Enum.ToObject(typeof(T), value));

    /// <summary>The value of that name, or the default when there is none.</summary>
    public static T FromString<T>(string text)
        where T : struct, Enum => Enum.IsDefined(typeof(T), text) ? Enum.Parse<T>(text) : default;
}
