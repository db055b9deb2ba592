namespace Orv;

/// <summary>Object pool with usage statistics. Thread-safe.</summary>
public static partial class ReferencePool
{
    private static readonly Dictionary<Type, ReferenceCollection> referenceCollections = [];

    /// <summary>True to validate types and detect objects that are returned twice. Errors are logged.</summary>
    public static bool EnableStrictCheck { get; set; }

    /// <summary>Number of types that have a pool.</summary>
    public static int Count
    {
        get
        {
            lock (referenceCollections)
            {
                return referenceCollections.Count;
            }
        }
    }

    public static T Acquire<T>()
        where T : class, IReference, new() => (T)GetCollection(typeof(T))!.Acquire();

    /// <summary>Takes an object of this type from the pool, or creates one. Returns null if the type is null.</summary>
    public static IReference? Acquire(Type? type) => ValidateType(type) ? GetCollection(type)?.Acquire() : null;

    /// <summary>Clears the object and returns it to the pool.</summary>
    public static void Release(IReference? reference)
    {
        if (reference == null)
        {
            Log.Error("Reference is invalid.");
        }
        else if (ValidateType(reference.GetType()))
        {
            GetCollection(reference.GetType())!.Release(reference);
        }
    }

    /// <summary>Creates unused objects in advance.</summary>
    public static void Add(Type? type, int count)
    {
        if (ValidateType(type))
        {
            GetCollection(type)?.Add(count);
        }
    }

    /// <summary>Removes unused objects from the pool, oldest first.</summary>
    public static void Remove(Type? type, int count)
    {
        if (ValidateType(type))
        {
            GetCollection(type)?.Remove(count);
        }
    }

    public static void RemoveAll(Type? type) => Remove(type, int.MaxValue);

    public static void ClearAll()
    {
        lock (referenceCollections)
        {
            foreach (var collection in referenceCollections.Values)
            {
                collection.Remove(int.MaxValue);
            }

            referenceCollections.Clear();
        }
    }

    public static ReferencePoolInfo[] GetAllReferencePoolInfos()
    {
        lock (referenceCollections)
        {
            return [.. referenceCollections.Values.Select(static collection => collection.Info)];
        }
    }

    private static ReferenceCollection? GetCollection(Type? type)
    {
        if (type == null)
        {
            Log.Error("ReferenceType is invalid.");
            return null;
        }

        lock (referenceCollections)
        {
            if (!referenceCollections.TryGetValue(type, out var collection))
            {
                referenceCollections.Add(type, collection = new ReferenceCollection(type));
            }

            return collection;
        }
    }

    /// <summary>
    /// Validates a type if <see cref="EnableStrictCheck"/> is set. Logs all errors, but returns false only for null.
    /// </summary>
    private static bool ValidateType(Type? type)
    {
        if (!EnableStrictCheck)
        {
            return true;
        }

        if (type == null)
        {
            Log.Error("Reference type is invalid.");
            return false;
        }

        if (!type.IsClass || type.IsAbstract)
        {
            Log.Error("Reference type is not a non-abstract class type.");
        }

        if (!typeof(IReference).IsAssignableFrom(type))
        {
            Log.Error($"Reference type '{type.FullName}' is invalid.");
        }

        return true;
    }
}
