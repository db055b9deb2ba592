/*
 * Chooses by declared type how a value is copied: assigned, redirected to its copy in the tree,
 * rebuilt as a new collection, or cloned and then copied member by member. The static initialiser
 * of ValueCopier caches what CreateCopier returns, and CopyMethodBuilder emits calls to the method
 * from GetCopyMethod. Elements and members go through ValueCopier again, so nested types recurse.
 * CopyReference depends on TreeCopier having set CopyInProgress before values are copied.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace FleetEngine;

/// <summary>Creates the copy functions for <see cref="ValueCopier{T}"/>.</summary>
internal static class ValueCopiers
{
    private const BindingFlags Hidden = BindingFlags.Static | BindingFlags.Instance | BindingFlags.NonPublic;

    private static readonly MethodInfo containsReferencesMethod =
        typeof(RuntimeHelpers).GetMethod(nameof(RuntimeHelpers.IsReferenceOrContainsReferences))!;

    private static readonly MethodInfo cloneMethod = typeof(object).GetMethod(nameof(MemberwiseClone), Hidden)!;

    /// <summary>
    /// Null means that the value is assigned as it is, which covers assignable types and also
    /// objects that are shared.
    /// </summary>
    public static Delegate? CreateCopier(Type type)
    {
        if (IsAssignable(type))
        {
            return null;
        }

        // A member declared as object or as a non-generic interface may hold an EngineObject, so
        // CopyReference tests the value at run time.
        if (typeof(EngineObject).IsAssignableFrom(type) || type == typeof(object)
            || type is { IsInterface: true, IsGenericType: false })
        {
            return CreateGenericCopier(nameof(CopyReference), type);
        }

        if (type.IsSZArray)
        {
            return CreateGenericCopier(nameof(CopyArray), type.GetElementType()!);
        }

        // List must be tested before IsPlainData: with its public constructor and settable
        // Capacity it would pass as plain data, and the clone would share the original's backing
        // array.
        var genericType = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        return genericType == typeof(List<>) ? CreateGenericCopier(nameof(CopyList), type.GetGenericArguments())
            : genericType == typeof(Dictionary<,>) ? CreateGenericCopier(nameof(CopyDictionary), type.GetGenericArguments())
            : genericType == typeof(IReadOnlyList<>) ? CreateGenericCopier(nameof(CopyReadOnlyList), type.GetGenericArguments())
            : IsPlainData(type) ? CreateMemberCopier(type)
            : null;
    }

    /// <summary>
    /// Returns the copy method for a type. Initialises the copier here, so that the first copy isn't slow.
    /// </summary>
    public static MethodInfo GetCopyMethod(Type type)
    {
        var copier = typeof(ValueCopier<>).MakeGenericType(type);
        // For a class that contains its own type, this initialiser is already running on the
        // thread and the call returns at once. The emitted code calls Copy, which reads Copier
        // only when copying.
        RuntimeHelpers.RunClassConstructor(copier.TypeHandle);
        return copier.GetMethod(nameof(ValueCopier<>.Copy))!;
    }

    /// <summary>True if values can simply be assigned: strings, and structs that contain no references.</summary>
    public static bool IsAssignable(Type type) =>
        type == typeof(string)
        || type.IsValueType && !(bool)containsReferencesMethod.MakeGenericMethod(type).Invoke(null, null)!;

    /// <summary>
    /// True if copies get their own instance: types that templates can create and fill. All other objects are shared.
    /// </summary>
    private static bool IsPlainData(Type type) =>
        (type.IsValueType || type.GetConstructors().Length > 0) && AuthoredMembers.GetDataMembers(type).Count > 0;

    private static Delegate CreateGenericCopier(string method, params Type[] types)
    {
        var copier = typeof(ValueCopiers).GetMethod(method, Hidden)!.MakeGenericMethod(types);
        return copier.CreateDelegate(GetCopierType(copier.ReturnType));
    }

    private static T? CopyReference<T>(T? original) where T : class =>
        original is EngineObject { CopyInProgress: { } copy } ? (T)(object)copy : original;

    /// <summary>
    /// Elements without a copier need only a flat clone. In an int[][], each inner array goes
    /// through Copy and is new too.
    /// </summary>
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

        // The comparer is kept so that lookups treat keys as before. Keys are copied as well as
        // values.
        var copy = new Dictionary<TKey, TValue>(original.Count, original.Comparer);
        foreach (var (key, value) in original)
        {
            copy.Add(ValueCopier<TKey>.Copy(key), ValueCopier<TValue>.Copy(value));
        }

        return copy;
    }

    private static Type GetCopierType(Type type) => typeof(Func<,>).MakeGenericType(type, type);

    /// <summary>Generates a copier that makes a shallow copy, then copies the members.</summary>
    private static Delegate CreateMemberCopier(Type type)
    {
        var builder = new CopyMethodBuilder(type, type);
        var generator = builder.Generator;
        if (type.IsValueType)
        {
            // Structs are passed by value, so the argument is already a copy.
            CopyMembers(static code => code.Emit(OpCodes.Ldarga_S, (byte)0));
            generator.Emit(OpCodes.Ldarg_0);
            return builder.CreateDelegate(GetCopierType(type));
        }

        // For a null argument the branch skips the clone and returns this local, which
        // DynamicMethod initialises to null by default.
        generator.DeclareLocal(type);
        var nullLabel = generator.DefineLabel();
        generator.Emit(OpCodes.Ldarg_0);
        generator.Emit(OpCodes.Brfalse, nullLabel);
        generator.Emit(OpCodes.Ldarg_0);
        // The clone runs no constructor, keeps the runtime class and carries over members that
        // aren't copied below.
        generator.Emit(OpCodes.Call, cloneMethod);
        generator.Emit(OpCodes.Stloc_0);
        CopyMembers(static code => code.Emit(OpCodes.Ldloc_0));
        generator.MarkLabel(nullLabel);
        generator.Emit(OpCodes.Ldloc_0);
        return builder.CreateDelegate(GetCopierType(type));

        void CopyMembers(Action<ILGenerator> loadTarget)
        {
            foreach (var member in AuthoredMembers.GetDataMembers(type))
            {
                // Source and target are the same: each member is read from the shallow copy, where
                // it still refers to the original's value, and replaced.
                builder.CopyMember(member, loadTarget, loadTarget);
            }
        }
    }
}
