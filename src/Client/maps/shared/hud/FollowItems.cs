using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>Items of the HUD by the id of the entity that they belong to. An entity has one of each kind.</summary>
internal sealed class FollowItems
{
    private readonly Dictionary<int, UIFollow3DItemBase> byEntity = [];
    private readonly List<UIFollow3DItemBase> items = [];

    /// <summary>In the order in which they came.</summary>
    public ReadOnlySpan<UIFollow3DItemBase> All => CollectionsMarshal.AsSpan(items);

    public bool Has(int entityId) => byEntity.ContainsKey(entityId);

    public UIFollow3DItemBase? Get(int entityId) => byEntity.GetValueOrDefault(entityId);

    /// <summary>Takes the place of the one that is there.</summary>
    public void Set(int entityId, UIFollow3DItemBase item)
    {
        Remove(entityId);
        byEntity.Add(entityId, item);
        items.Add(item);
    }

    /// <summary>False when there was none. What its end causes no longer finds it here.</summary>
    public bool Remove(int entityId)
    {
        if (!byEntity.Remove(entityId, out var item))
        {
            return false;
        }

        items.Remove(item);
        item.Destroy();
        return true;
    }

    /// <summary>Places those that are shown.</summary>
    public void Update()
    {
        for (var i = items.Count - 1; i >= 0; i--)
        {
            if (items[i].Visible)
            {
                items[i].Update();
            }
        }
    }

    public void Destroy()
    {
        while (items.Count > 0)
        {
            var last = items[^1];
            items.RemoveAt(items.Count - 1);
            last.Destroy();
        }

        byEntity.Clear();
    }
}
