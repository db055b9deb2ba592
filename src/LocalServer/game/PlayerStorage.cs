using System.Collections.Concurrent;
using System.Globalization;
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>Saved data of one player: one object for each class, loaded from the store on first use.</summary>
internal sealed class PlayerStorage(Store store, long accountId)
{
    private const string Names = "player/";

    private static readonly ConcurrentDictionary<string, Type> types = [];

    private readonly Dictionary<string, (object Part, string? Written)> parts = [];

    /// <summary>Account ids of all players with saved data.</summary>
    public static IEnumerable<long> FindOwners(Store store) => store.Find(Names).Select(OwnerOf);

    /// <summary>Account ids of all players with saved data of this type.</summary>
    public static IEnumerable<long> FindOwnersOf<T>(Store store) =>
        store.Find(Names).Where(static name => name.EndsWith($"/{typeof(T).Name}")).Select(OwnerOf);

    private static long OwnerOf(string name) =>
        long.TryParse(name.Split('/')[1], CultureInfo.InvariantCulture, out var id) ? id : 0;

    /// <summary>The saved object, or the default for new players.</summary>
    public T Get<T>()
        where T : class, new()
    {
        var name = $"{Names}{accountId}/{typeof(T).Name}";
        var owner = types.GetOrAdd(typeof(T).Name, typeof(T));
        if (owner != typeof(T))
        {
            throw new InvalidOperationException($"{typeof(T)} and {owner} would be saved under the same name.");
        }

        if (!parts.TryGetValue(name, out var known))
        {
            var stored = store.Read<T>(name);
            known = stored is null ? (ServerContent.MakeNew<T>(), null) : (stored, StoredJson.Write(stored));
            parts[name] = known;
        }

        return (T)known.Part;
    }

    /// <summary>
    /// Saves all changed objects in one transaction. If that fails, returns false and undoes all changes
    /// since the last save.
    /// </summary>
    public bool Save()
    {
        var changes = new Dictionary<string, string>();
        foreach (var (name, (part, written)) in parts)
        {
            var json = StoredJson.Write(part);
            if (json != written)
            {
                changes[name] = json;
            }
        }

        if (changes.Count == 0)
        {
            return true;
        }

        try
        {
            store.Write(changes);
        }
        catch (NotStoredException error)
        {
            EngineLog.Error($"The progress of account {accountId} can't be saved: {error.Message}");
            changes.Keys.ToList().ForEach(name => parts.Remove(name));
            return false;
        }

        foreach (var (name, json) in changes)
        {
            parts[name] = (parts[name].Part, json);
        }

        return true;
    }
}
