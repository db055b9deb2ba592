using System.Reflection;

namespace Orv;

/// <summary>
/// Finds the marked classes and puts them in an order of our own: reflection's changes when files move.
/// </summary>
internal static class ClassScan
{
    /// <summary>
    /// The concrete classes that carry registration marks, inherited ones included, each with the classes of its marks.
    /// They come by the marks' order, then by full name.
    /// </summary>
    public static IEnumerable<(Type Type, IEnumerable<Type> Marks)> Marked(IEnumerable<Type> classes) => classes
        .Where(static type => type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false }
            && type.IsDefined(typeof(BaseAttribute), inherit: true))
        .Select(static type => (Type: type, Marks: type.GetCustomAttributes<BaseAttribute>(inherit: true).ToArray()))
        .OrderBy(static one => one.Marks.Select(static mark => mark.Order).FirstOrDefault(static order => order != 0))
        .ThenBy(static one => one.Type.FullName, StringComparer.Ordinal)
        .Select(static one => (one.Type, one.Marks.Select(static mark => mark.GetType()).Distinct()));
}
