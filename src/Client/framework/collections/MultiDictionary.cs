namespace Orv;

/// <summary>Dictionary of dictionaries. Outer keys are removed when their inner dictionary becomes empty.</summary>
public class MultiDictionary<T, M, N> : Dictionary<T, Dictionary<M, N>>
    where T : notnull
    where M : notnull
{
    public bool TryGetDic(T t, out Dictionary<M, N>? inner) => TryGetValue(t, out inner);

    public bool TryGetValue(T t, M m, out N? n)
    {
        n = default;
        return TryGetValue(t, out var inner) && inner.TryGetValue(m, out n);
    }

    /// <summary>Adds a value to the inner dictionary of a key. Throws if the inner key already exists.</summary>
    public void Add(T t, M m, N n)
    {
        if (!TryGetValue(t, out var inner))
        {
            Add(t, inner = []);
        }

        inner.Add(m, n);
    }

    public bool Remove(T t, M m)
    {
        if (!TryGetValue(t, out var inner) || !inner.Remove(m))
        {
            return false;
        }

        if (inner.Count == 0)
        {
            Remove(t);
        }

        return true;
    }

    public bool ContainSubKey(T t, M m) => TryGetValue(t, out var inner) && inner.ContainsKey(m);

    /// <summary>
    /// Returns true if the inner dictionary contains the key and the value, even if they don't belong together.
    /// </summary>
    public bool ContainValue(T t, M m, N n) =>
        TryGetValue(t, out var inner) && inner.ContainsKey(m) && inner.ContainsValue(n);
}
