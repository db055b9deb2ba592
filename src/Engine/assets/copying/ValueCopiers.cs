using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace FleetEngine;

/// <summary>Creates the copy functions for <see cref="ValueCopier{T}"/>.</summary>
internal static class ValueCopiers
{
    private const BindingFlags Hidden = BindingFlags.Static | BindingFlags.Instance | BindingFlags.NonPublic;

    private static readonly MethodInfo holdsReferences =
        typeof(RuntimeHelpers).GetMethod(nameof(RuntimeHelpers.IsReferenceOrContainsReferences))!;

    private static readonly MethodInfo clone = typeof(object).GetMethod(nameof(MemberwiseClone), Hidden)!;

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

    /// <summary>
    /// Returns the copy method for a type. Initialises the copier here, so that the first copy isn't slow.
    /// </summary>
    public static MethodInfo MethodFor(Type type)
    {
        var copier = typeof(ValueCopier<>).MakeGenericType(type);
        RuntimeHelpers.RunClassConstructor(copier.TypeHandle);
        return copier.GetMethod(nameof(ValueCopier<>.Copy))!;
    }

    /// <summary>True if values can simply be assigned: strings, and structs that contain no references.</summary>
    public static bool IsPlain(Type type) =>
        type == typeof(string)
        || type.IsValueType && !(bool)holdsReferences.MakeGenericMethod(type).Invoke(null, null)!;

    /// <summary>
    /// True if copies get their own instance: types that templates can create and fill. All other objects are shared.
    /// </summary>
    private static bool IsPlainData(Type type) =>
        (type.IsValueType || type.GetConstructors().Length > 0) && AuthoredMembers.OfValue(type).Count > 0;

    private static Delegate Bind(string method, params Type[] types)
    {
        var copier = typeof(ValueCopiers).GetMethod(method, Hidden)!.MakeGenericMethod(types);
        return copier.CreateDelegate(TypeOfCopier(copier.ReturnType));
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

    private static Type TypeOfCopier(Type type) => typeof(Func<,>).MakeGenericType(type, type);

    /// <summary>Generates a copier that makes a shallow copy, then copies the members.</summary>
    private static Delegate MakeForMembers(Type type)
    {
        var copier = new CopyCode(type, type);
        var code = copier.Code;
        if (type.IsValueType)
        {
            // Structs are passed by value, so the argument is already a copy.
            CopyMembers(static code => code.Emit(OpCodes.Ldarga_S, (byte)0));
            code.Emit(OpCodes.Ldarg_0);
            return copier.Finish(TypeOfCopier(type));
        }

        code.DeclareLocal(type);
        var isNone = code.DefineLabel();
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Brfalse, isNone);
        code.Emit(OpCodes.Ldarg_0);
        code.Emit(OpCodes.Call, clone);
        code.Emit(OpCodes.Stloc_0);
        CopyMembers(static code => code.Emit(OpCodes.Ldloc_0));
        code.MarkLabel(isNone);
        code.Emit(OpCodes.Ldloc_0);
        return copier.Finish(TypeOfCopier(type));

        void CopyMembers(Action<ILGenerator> place)
        {
            foreach (var member in AuthoredMembers.OfValue(type))
            {
                copier.CopyMember(member, place, place);
            }
        }
    }
}
