namespace FleetEngine;

/// <summary>Cached copy function for values of one type.</summary>
internal static class ValueCopier<T>
{
    /// <summary>Returns a copy of a value. Null if values of this type can simply be assigned.</summary>
    public static readonly Func<T, T>? Copier = (Func<T, T>?)ValueCopiers.CreateCopier(typeof(T));

    public static T Copy(T original) => Copier is null ? original : Copier(original);
}
