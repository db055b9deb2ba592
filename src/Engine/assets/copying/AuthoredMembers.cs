using System.Collections.Concurrent;
using System.Reflection;

namespace FleetEngine;

/// <summary>Finds the members marked with <see cref="AuthoredAttribute"/>, base classes first. Thread-safe.</summary>
internal static class AuthoredMembers
{
    private const BindingFlags Declared =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, IReadOnlyList<MemberInfo>> markedOfClass = [];

    /// <summary>Marked members of a class. Empty if there are none.</summary>
    public static IReadOnlyList<MemberInfo> Marked(Type type) => markedOfClass.GetOrAdd(type, FindMarked);

    /// <summary>
    /// Members to copy and read for a plain data type: the marked ones or, if none is marked, all public writable ones.
    /// </summary>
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
