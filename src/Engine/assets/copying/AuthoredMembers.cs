using System.Collections.Concurrent;
using System.Reflection;

namespace FleetEngine;

/// <summary>
/// Finds the members that <see cref="AuthoredAttribute"/> marks, those of base classes first. Any thread.
/// </summary>
internal static class AuthoredMembers
{
    private const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, IReadOnlyList<MemberInfo>> MarkedOfClass = [];

    /// <summary>The marked members of a class; none when nothing is marked.</summary>
    public static IReadOnlyList<MemberInfo> Marked(Type type) => MarkedOfClass.GetOrAdd(type, FindMarked);

    /// <summary>What makes up a plain value: the marked members or, where none is marked, all that are open.</summary>
    public static IReadOnlyList<MemberInfo> OfValue(Type type) =>
        Marked(type) is { Count: > 0 } marked
            ? marked
            : [.. type.GetMembers(BindingFlags.Instance | BindingFlags.Public).Where(IsOpen)];

    public static Type TypeOf(MemberInfo member) =>
        member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    private static IReadOnlyList<MemberInfo> FindMarked(Type type)
    {
        var members = new List<MemberInfo>();
        for (var level = type; level is not null && level != typeof(object); level = level.BaseType)
        {
            var all = level.IsDefined(typeof(AuthoredAttribute), inherit: false);
            members.InsertRange(0, level.GetMembers(Declared)
                .Where(member => member.IsDefined(typeof(AuthoredAttribute), inherit: false) || all && IsOpen(member)));
        }

        return members;
    }

    private static bool IsOpen(MemberInfo member) => member switch
    {
        FieldInfo field => field is { IsPublic: true, IsInitOnly: false },
        PropertyInfo property => property.SetMethod is { IsPublic: true }
            && property.GetMethod is { IsPublic: true }
            && property.GetIndexParameters().Length == 0,
        _ => false,
    };
}
