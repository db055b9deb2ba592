using System.Collections.Concurrent;
using System.Reflection;
using FleetEngine;

namespace Orv;

/// <summary>
/// Finds classes with registration attributes. Sorts them, because the order returned by reflection depends on the source
/// files.
/// </summary>
internal static class ClassScanner
{
    private static readonly ConcurrentDictionary<Type, BaseAttribute[]> attributeCache = [];

    /// <summary>Finds classes in these assemblies that may have registration attributes.</summary>
    public static IEnumerable<Type> FindCandidates(IEnumerable<Assembly> assemblies) =>
        assemblies.SelectMany(static assembly => ClassListAttribute.Read(assembly, typeof(BaseAttribute)));

    /// <summary>
    /// Returns the non-abstract classes with registration attributes (own or inherited) and the types of these attributes.
    /// Sorted by order, then by full name.
    /// </summary>
    public static IEnumerable<(Type Type, IEnumerable<Type> Marks)> FindRegistered(IEnumerable<Type> classes) => classes
        .Where(static type => GetAttributes(type).Count > 0)
        .OrderBy(static type => GetAttributes(type).FirstOrDefault(static attribute => attribute.Order != 0)?.Order ?? 0)
        .ThenBy(static type => type.FullName, StringComparer.Ordinal)
        .Select(static type => (type, GetAttributes(type).Select(static attribute => attribute.GetType()).Distinct()));

    /// <summary>Registration attributes of a class. Empty for abstract and generic classes. Thread-safe.</summary>
    public static IReadOnlyList<BaseAttribute> GetAttributes(Type type) => attributeCache.GetOrAdd(type, static type =>
        type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false }
            && type.IsDefined(typeof(BaseAttribute), inherit: true)
            ? [.. type.GetCustomAttributes<BaseAttribute>(inherit: true)]
            : []);
}
