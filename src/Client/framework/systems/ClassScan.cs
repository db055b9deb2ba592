using System.Reflection;

namespace Orv;

/// <summary>Lists classes in an order of our own: reflection's changes when files move.</summary>
internal static class ClassScan
{
    /// <summary>All classes of the modules by full name.</summary>
    public static Type[] ClassesOf(IEnumerable<Assembly> modules) =>
        [.. modules.SelectMany(static module => module.GetTypes())
            .OrderBy(static type => type.FullName, StringComparer.Ordinal)];

    /// <summary>The concrete classes that carry registration marks, inherited ones included, by the marks' order.</summary>
    public static IEnumerable<(Type Type, IEnumerable<Type> Marks)> Marked(IEnumerable<Type> classes) => classes
        .Where(static type => type is { IsClass: true, IsAbstract: false, ContainsGenericParameters: false }
            && type.IsDefined(typeof(BaseAttribute), inherit: true))
        .Select(static type => (Type: type, Marks: type.GetCustomAttributes<BaseAttribute>(inherit: true).ToArray()))
        .OrderBy(static one => one.Marks.Select(static mark => mark.Order).FirstOrDefault(static order => order != 0))
        .Select(static one => (one.Type, one.Marks.Select(static mark => mark.GetType()).Distinct()));
}
