using System.Collections.Concurrent;
using System.Reflection;

namespace FleetEngine;

/// <summary>Finds the members marked with <see cref="AuthoredAttribute"/>, base classes first. Thread-safe.</summary>
internal static class AuthoredMembers
{
    private const BindingFlags DeclaredMembers =
        BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, IReadOnlyList<MemberInfo>> membersByClass = [];

    /// <summary>Marked members of a class. Empty if there are none.</summary>
    public static IReadOnlyList<MemberInfo> GetMembers(Type type) => membersByClass.GetOrAdd(type, FindMembers);

    /// <summary>
    /// Members to copy and read for a plain data type: the marked ones or, if none is marked, all public writable ones.
    /// </summary>
    public static IReadOnlyList<MemberInfo> GetDataMembers(Type type) =>
        GetMembers(type) is { Count: > 0 } members
            ? members
            : [.. type.GetMembers(BindingFlags.Instance | BindingFlags.Public).Where(IsWritable)];

    public static Type GetMemberType(MemberInfo member) =>
        member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    private static IReadOnlyList<MemberInfo> FindMembers(Type type)
    {
        var members = new List<MemberInfo>();
        for (var currentType = type; currentType is not null && currentType != typeof(object); currentType = currentType.BaseType)
        {
            var includesAll = currentType.IsDefined(typeof(AuthoredAttribute), inherit: false);
            members.InsertRange(0, currentType.GetMembers(DeclaredMembers)
                .Where(member => member.IsDefined(typeof(AuthoredAttribute), inherit: false) || includesAll
                    && IsWritable(member)));
        }

        return members;
    }

    private static bool IsWritable(MemberInfo member) => member switch
    {
        FieldInfo field => field is { IsPublic: true, IsInitOnly: false },
        PropertyInfo property => property.SetMethod is { IsPublic: true }
            && property.GetMethod is { IsPublic: true }
            && property.GetIndexParameters().Length == 0,
        _ => false,
    };
}
