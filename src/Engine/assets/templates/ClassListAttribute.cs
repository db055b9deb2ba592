using System.Reflection;

namespace FleetEngine;

/// <summary>
/// The classes of an assembly that have something in common, by full name. The build writes it: whoever looks for a few
/// classes need not load thousands.
/// </summary>
/// <param name="common">What they derive from, or the attribute that they or their ancestors carry.</param>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class ClassListAttribute(Type common, params string[] names) : Attribute
{
    /// <summary>The classes listed in an assembly, or all of them where there is no such list. Any thread.</summary>
    public static IEnumerable<Type> Read(Assembly assembly, Type common) =>
        assembly.GetCustomAttributes<ClassListAttribute>().FirstOrDefault(list => list.Common == common) is { } list
            ? list.Names.Select(name => assembly.GetType(name, throwOnError: true)!)
            : assembly.GetTypes();

    private Type Common { get; } = common;

    private string[] Names { get; } = names;
}
