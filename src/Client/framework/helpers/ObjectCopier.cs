/*
 * Copy clones an object shallowly, then replaces each reference in the clone's fields or array
 * items with the result of a recursive call. NeedsNoCopy and ListFields call each other to find
 * out which fields of a type can hold references; a static cache shares the field lists between
 * instances. The map of finished copies belongs to one instance, so a second call with the same
 * object returns the earlier copy.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using FleetEngine;

namespace Orv;

/// <summary>
/// Creates a deep copy of an object graph. Each object is copied once, so shared and circular references are preserved.
/// Strings, reflection objects, delegates, comparers and engine objects aren't copied.
/// </summary>
internal sealed class ObjectCopier
{
    /// <summary>
    /// An empty list for a value type means that a plain assignment copies it completely.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> fieldsWithObjects = new();

    private readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

    public object? Copy(object? source)
    {
        if (source is null or string or MemberInfo or Delegate or EngineObject
            || NeedsNoCopy(source.GetType()) || IsComparer(source))
        {
            return source;
        }

        if (copies.TryGetValue(source, out var existingCopy))
        {
            return existingCopy;
        }

        var copy = ShallowCopy(source);
        // Register the copy before visiting its fields, so that a cycle back to the source finds
        // it instead of recursing endlessly.
        copies.Add(source, copy);
        if (copy is Array items)
        {
            CopyItems(items);
        }

        foreach (var field in fieldsWithObjects.GetOrAdd(source.GetType(), ListFields))
        {
            // A struct is boxed here, so this changes the box that is returned.
            field.SetValue(copy, Copy(field.GetValue(source)));
        }

        return copy;
    }

    private void CopyItems(Array items)
    {
        // The shallow clone already contains such items, so a byte[] is finished here.
        if (NeedsNoCopy(items.GetType().GetElementType()!))
        {
            return;
        }

        for (var i = 0; i < items.Length; i++)
        {
            items.SetValue(Copy(items.GetValue(i)), i);
        }
    }

    /// <summary>
    /// Lists the fields of a type and its base types that can reference other objects and therefore must be copied.
    /// </summary>
    private static FieldInfo[] ListFields(Type type)
    {
        const BindingFlags declaredFields =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var fields = new List<FieldInfo>();
        // Reflection doesn't return private fields of base types, so each level is queried
        // separately. Arrays get an empty list because CopyItems handles their contents.
        for (var currentType = type; currentType != null && !type.IsArray; currentType = currentType.BaseType)
        {
            fields.AddRange(currentType.GetFields(declaredFields).Where(static field => !NeedsNoCopy(field.FieldType)));
        }

        return [.. fields];
    }

    private static bool NeedsNoCopy(Type type) =>
        type.IsPrimitive || type.IsEnum || type.IsPointer || type == typeof(string) || type == typeof(decimal)
        || (type.IsValueType && fieldsWithObjects.GetOrAdd(type, ListFields).Length == 0);

    private static bool IsComparer(object source) =>
        source.GetType().GetInterfaces().Any(static interfaceType =>
            interfaceType.IsGenericType && (interfaceType.GetGenericTypeDefinition() == typeof(IEqualityComparer<>)
                || interfaceType.GetGenericTypeDefinition() == typeof(IComparer<>)));

    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = "MemberwiseClone")]
    private static extern object ShallowCopy(object source);
}
