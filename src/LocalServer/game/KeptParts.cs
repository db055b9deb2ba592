using System.Globalization;
using FleetEngine;

namespace FleetClient.LocalServer;

/// <summary>What a player owns, by class, and the store that outlives the program.</summary>
internal sealed class KeptParts(Store store, long accountId)
{
    private const string Names = "player/";

    private readonly Dictionary<string, (object Part, string? Written)> parts = [];

    /// <summary>The accounts of all who own something.</summary>
    public static IEnumerable<long> FindOwners(Store store) => store.Find(Names).Select(OwnerOf);

    /// <summary>The accounts of all who own this part.</summary>
    public static IEnumerable<long> FindOwnersOf<T>(Store store) =>
        store.Find(Names).Where(static name => name.EndsWith($"/{typeof(T).Name}")).Select(OwnerOf);

    private static long OwnerOf(string name) =>
        long.TryParse(name.Split('/')[1], CultureInfo.InvariantCulture, out var id) ? id : 0;

    /// <summary>The part, as it was kept or as new players get it.</summary>
    public T Get<T>()
        where T : class, new()
    {
        var name = $"{Names}{accountId}/{typeof(T).Name}";
        if (!parts.TryGetValue(name, out var known))
        {
            var stored = store.Read<T>(name);
            known = stored is null ? (ServerContent.MakeNew<T>(), null) : (stored, StoredJson.Write(stored));
            parts[name] = known;
        }

        return (T)known.Part;
    }

    /// <summary>
    /// Writes all that has changed, in one step. False when that fails: then everything is again as it was written last.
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
            EngineLog.Error($"What account {accountId} has done is not kept: {error.Message}");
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
