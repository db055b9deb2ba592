namespace FleetClient;

public static class DictionaryEx
{
    /// <summary>The platform's own asks through an interface, which takes longer than the look-up itself.</summary>
    public static TValue? GetValueOrDefault<TKey, TValue>(this Dictionary<TKey, TValue> dictionary, TKey key)
        where TKey : notnull => dictionary.TryGetValue(key, out var value) ? value : default;
}
