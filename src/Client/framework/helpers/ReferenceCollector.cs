using FleetEngine;

namespace Orv;

/// <summary>Names the parts of a scene object that code looks for. The pairs come from the object's template.</summary>
public sealed class ReferenceCollector : Component
{
    private Dictionary<string, EngineObject?>? dict;

    /// <summary>The pairs as authored; of two with one key the first counts.</summary>
    [Authored]
    public List<ReferenceCollectorData> data { get; set; } = [];

    public EngineObject? GetObject(string key) => (dict ??= Index()).GetValueOrDefault(key);

    /// <summary>The object under the key, or none when it is missing or of another kind.</summary>
    public T? Get<T>(string key)
        where T : EngineObject => GetObject(key) as T;

    private Dictionary<string, EngineObject?> Index()
    {
        var index = new Dictionary<string, EngineObject?>();
        foreach (var pair in data)
        {
            index.TryAdd(pair.key, pair.gameObject);
        }

        return index;
    }
}
