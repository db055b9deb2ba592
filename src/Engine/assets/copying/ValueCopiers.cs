using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace FleetEngine;

/// <summary>Makes the copiers that <see cref="ValueCopier{T}"/> holds.</summary>
internal static class ValueCopiers
{
    private const BindingFlags Hidden = BindingFlags.Static | BindingFlags.Instance | BindingFlags.NonPublic;

    private static readonly MethodInfo HoldsReferences =
        typeof(RuntimeHelpers).GetMethod(nameof(RuntimeHelpers.IsReferenceOrContainsReferences))!;

    private static readonly MethodInfo Clone = typeof(object).GetMethod(nameof(MemberwiseClone), Hidden)!;

    public static Delegate? Make(Type type)
    {
        if (IsPlain(type))
        {
            return null;
        }

        if (typeof(EngineObject).IsAssignableFrom(type) || type == typeof(object)
            || type is { IsInterface: true, IsGenericType: false })
        {
            return Bind(nameof(CopyReference), type);
        }

        if (type.IsSZArray)
        {
            return Bind(nameof(CopyArray), type.GetElementType()!);
        }

        var kind = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        return kind == typeof(List<>) ? Bind(nameof(CopyList), type.GetGenericArguments())
            : kind == typeof(Dictionary<,>) ? Bind(nameof(CopyDictionary), type.GetGenericArguments())
            : kind == typeof(IReadOnlyList<>) ? Bind(nameof(CopyReadOnlyList), type.GetGenericArguments())
            : IsPlainData(type) ? MakeForMembers(type)
            : null;
    }

    /// <summary>The step that gives the copy's member what the original's holds.</summary>
    public static Expression CopyMember(Expression original, Expression copy, MemberInfo member)
    {
        Expression value = Expression.MakeMemberAccess(original, member);
        if (!IsPlain(value.Type))
        {
            var copier = typeof(ValueCopier<>).MakeGenericType(value.Type);
            value = Expression.Call(copier, nameof(ValueCopier<>.Copy), null, value);
        }

        return Expression.Assign(Expression.MakeMemberAccess(copy, member), value);
    }

    /// <summary>True for what holds no reference that could need a change.</summary>
    private static bool IsPlain(Type type) =>
        type == typeof(string)
        || type.IsValueType && !(bool)HoldsReferences.MakeGenericMethod(type).Invoke(null, null)!;

    /// <summary>
    /// What templates can make and fill in belongs to one holder; anything else has a life of its own.
    /// </summary>
    private static bool IsPlainData(Type type) =>
        (type.IsValueType || type.GetConstructors().Length > 0) && AuthoredMembers.OfValue(type).Count > 0;

    private static Delegate Bind(string method, params Type[] types)
    {
        var copier = typeof(ValueCopiers).GetMethod(method, Hidden)!.MakeGenericMethod(types);
        return copier.CreateDelegate(Expression.GetFuncType(copier.ReturnType, copier.ReturnType));
    }

    private static T? CopyReference<T>(T? original) where T : class =>
        original is EngineObject { Twin: { } twin } ? (T)(object)twin : original;

    private static T[]? CopyArray<T>(T[]? original) =>
        original is null || ValueCopier<T>.Copier is null
            ? (T[]?)original?.Clone()
            : Array.ConvertAll(original, ValueCopier<T>.Copy);

    private static List<T>? CopyList<T>(List<T>? original) => original?.ConvertAll(ValueCopier<T>.Copy);

    private static IReadOnlyList<T>? CopyReadOnlyList<T>(IReadOnlyList<T>? original) =>
        original is null ? null : [.. original.Select(ValueCopier<T>.Copy)];

    private static Dictionary<TKey, TValue>? CopyDictionary<TKey, TValue>(Dictionary<TKey, TValue>? original)
        where TKey : notnull
    {
        if (original is null)
        {
            return null;
        }

        var copy = new Dictionary<TKey, TValue>(original.Count, original.Comparer);
        foreach (var (key, value) in original)
        {
            copy.Add(ValueCopier<TKey>.Copy(key), ValueCopier<TValue>.Copy(value));
        }

        return copy;
    }

    /// <summary>Takes the value over as a whole, then gives the copy members of its own.</summary>
    private static Delegate MakeForMembers(Type type)
    {
        var original = Expression.Parameter(type);
        var copy = Expression.Variable(type);
        Expression whole = type.IsValueType ? original : Expression.Convert(Expression.Call(original, Clone), type);
        Expression body = Expression.Block(
            [copy],
            [
                Expression.Assign(copy, whole),
                .. AuthoredMembers.OfValue(type).Select(member => CopyMember(original, copy, member)),
                copy,
            ]);
        if (!type.IsValueType)
        {
            var none = Expression.Constant(null, type);
            body = Expression.Condition(Expression.ReferenceEqual(original, none), none, body);
        }

        return Expression.Lambda(body, original).Compile();
    }
}
