namespace FleetEngine;

/// <summary>How a value of one type gets from an original to its copy; worked out once per type.</summary>
internal static class ValueCopier<T>
{
    /// <summary>Null where the value itself serves the copy as well.</summary>
    public static readonly Func<T, T>? Copier = (Func<T, T>?)ValueCopiers.Make(typeof(T));

    public static T Copy(T original) => Copier is null ? original : Copier(original);
}
