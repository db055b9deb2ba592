using System.Collections.Concurrent;
using System.Reflection;
using FleetEngine;

namespace Orv;

/// <summary>
/// Finds classes with registration attributes. Sorts them, because the order returned by reflection depends on the source
/// files.
/// </summary>
internal static class ClassScan
{
    private static readonly ConcurrentDictionary<Type, BaseAttribute[]> known = [];

    /// <summary>Finds classes in these assemblies that may have registration attributes.</summary>
    public static IEnumerable<Type> ListIn(IEnumerable<Assembly> modules) =>
        modules.SelectMany(static module => ClassListAttribute.Read(module, typeof(BaseAttribute)));

    /// <summary>
    /// Returns the non-abstract classes with registration attributes (own or inherited) and the types of these attributes.
    /// Sorted by order, then by full name.
    /// </summary>
    public static IEnumerable<(Type Type, IEnumerable<Type> Marks)> Marked(IEnumerable<Type> classes) => classes
        .Where(static type => MarksOf(type).Count > 0)
        .OrderBy(static type => MarksOf(type).FirstOrDefault(static mark => mark.Order != 0)?.Order ?? 0)
        .ThenBy(static type => type.FullName, StringComparer.Ordinal)
        .Select(static type => (type, MarksOf(type).Select(static mark => mark.GetType()).Distinct()));

    /// <summary>Registration attributes of a class. Empty for abstract and generic classes. Thread-safe.</summary>
    public static IReadOnlyList<BaseAttribute> MarksOf(Type type) => known.GetOrAdd(type, static type =>
        type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false }
            && type.IsDefined(typeof(BaseAttribute), inherit: true)
            ? [.. type.GetCustomAttributes<BaseAttribute>(inherit: true)]
            : []);
}
