using System.Collections.Concurrent;
using System.Reflection;
using FleetEngine;

namespace Orv;

/// <summary>
/// Finds the marked classes and puts them in an order of our own: reflection's changes when files move.
/// </summary>
internal static class ClassScan
{
    private static readonly ConcurrentDictionary<Type, BaseAttribute[]> Known = [];

    /// <summary>The classes of some modules that may carry marks.</summary>
    public static IEnumerable<Type> ListIn(IEnumerable<Assembly> modules) =>
        modules.SelectMany(static module => ClassListAttribute.Read(module, typeof(BaseAttribute)));

    /// <summary>
    /// The concrete classes that carry registration marks, inherited ones included, each with the classes of its marks.
    /// They come by the marks' order, then by full name.
    /// </summary>
    public static IEnumerable<(Type Type, IEnumerable<Type> Marks)> Marked(IEnumerable<Type> classes) => classes
        .Where(static type => MarksOf(type).Count > 0)
        .OrderBy(static type => MarksOf(type).FirstOrDefault(static mark => mark.Order != 0)?.Order ?? 0)
        .ThenBy(static type => type.FullName, StringComparer.Ordinal)
        .Select(static type => (type, MarksOf(type).Select(static mark => mark.GetType()).Distinct()));

    /// <summary>The marks of a concrete class; none for any other. Any thread.</summary>
    public static IReadOnlyList<BaseAttribute> MarksOf(Type type) => Known.GetOrAdd(type, static type =>
        type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false }
            && type.IsDefined(typeof(BaseAttribute), inherit: true)
            ? [.. type.GetCustomAttributes<BaseAttribute>(inherit: true)]
            : []);
}
