using System.Collections.Concurrent;
using System.Globalization;
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>Saved data of one player: one object for each class, loaded from the store on first use.</summary>
internal sealed class PlayerStorage(Store store, long accountId)
{
    private const string Names = "player/";

    private static readonly ConcurrentDictionary<string, Type> types = [];

    private readonly Dictionary<string, (object Part, string? Written)> savedObjects = [];

    /// <summary>Account ids of all players with saved data.</summary>
    public static IEnumerable<long> FindAccountIds(Store store) => store.Find(Names).Select(GetAccountId);

    /// <summary>Account ids of all players with saved data of this type.</summary>
    public static IEnumerable<long> FindAccountIdsWith<T>(Store store) =>
        store.Find(Names).Where(static name => name.EndsWith($"/{typeof(T).Name}")).Select(GetAccountId);

    private static long GetAccountId(string name) =>
        long.TryParse(name.Split('/')[1], CultureInfo.InvariantCulture, out var id) ? id : 0;

    /// <summary>The saved object, or the default for new players.</summary>
    public T Get<T>()
        where T : class, new()
    {
        var name = $"{Names}{accountId}/{typeof(T).Name}";
        var registeredType = types.GetOrAdd(typeof(T).Name, typeof(T));
        if (registeredType != typeof(T))
        {
            throw new InvalidOperationException($"{typeof(T)} and {registeredType} would be saved under the same name.");
        }

        if (!savedObjects.TryGetValue(name, out var entry))
        {
            var savedValue = store.Read<T>(name);
            entry = savedValue is null ? (ServerContent.CreateNewPlayerData<T>(), null)
                : (savedValue, StoredJson.Write(savedValue));
            savedObjects[name] = entry;
        }

        return (T)entry.Part;
    }

    /// <summary>
    /// Saves all changed objects in one transaction. If that fails, returns false and undoes all changes
    /// since the last save.
    /// </summary>
    public bool Save()
    {
        var changes = new Dictionary<string, string>();
        foreach (var (name, (value, savedJson)) in savedObjects)
        {
            var json = StoredJson.Write(value);
            if (json != savedJson)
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
        catch (SaveFailedException error)
        {
            EngineLog.Error($"The progress of account {accountId} can't be saved: {error.Message}");
            changes.Keys.ToList().ForEach(name => savedObjects.Remove(name));
            return false;
        }

        foreach (var (name, json) in changes)
        {
            savedObjects[name] = (savedObjects[name].Part, json);
        }

        return true;
    }
}
