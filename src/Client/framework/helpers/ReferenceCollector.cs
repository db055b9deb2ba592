using FleetEngine;

namespace Orv;

/// <summary>Named references to parts of a scene object, assigned in its template.</summary>
public sealed class ReferenceCollector : Component
{
    private Dictionary<string, EngineObject?>? objectsByKey;

    /// <summary>References by key. If a key occurs twice, the first entry is used.</summary>
    [Authored]
    public List<ReferenceCollectorData> data { get; set; } = [];

    public EngineObject? GetObject(string key) => (objectsByKey ??= Index()).GetValueOrDefault(key);

    /// <summary>Returns the object for a key; null if it is missing or has another type.</summary>
    public T? Get<T>(string key)
        where T : EngineObject => GetObject(key) as T;

    private Dictionary<string, EngineObject?> Index()
    {
        var index = new Dictionary<string, EngineObject?>();
        foreach (var entry in data)
        {
            index.TryAdd(entry.key, entry.gameObject);
        }

        return index;
    }
}
