using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetClient;

/// <summary>HUD items by entity id, at most one per entity.</summary>
internal sealed class HudItemCollection
{
    private readonly Dictionary<int, UIFollow3DItemBase> itemsByEntity = [];
    private readonly List<UIFollow3DItemBase> items = [];

    /// <summary>All items, in the order in which they were added.</summary>
    public ReadOnlySpan<UIFollow3DItemBase> All => CollectionsMarshal.AsSpan(items);

    public bool Has(int entityId) => itemsByEntity.ContainsKey(entityId);

    public UIFollow3DItemBase? Get(int entityId) => itemsByEntity.GetValueOrDefault(entityId);

    /// <summary>Returns the front item of a type at a position in HUD units; null if there is none.</summary>
    public T? Find<T>(Vector2 position) where T : UIFollow3DItemBase =>
        items.FindLast(item => item is T { Visible: true } && item.Area.Contains(position)) as T;

    /// <summary>Replaces and destroys an existing item of the entity.</summary>
    public void Set(int entityId, UIFollow3DItemBase item)
    {
        Remove(entityId);
        itemsByEntity.Add(entityId, item);
        items.Add(item);
    }

    /// <summary>Removes and destroys an item. Returns false if there was none.</summary>
    public bool Remove(int entityId)
    {
        if (!itemsByEntity.Remove(entityId, out var item))
        {
            return false;
        }

        items.Remove(item);
        item.Destroy();
        return true;
    }

    /// <summary>Updates the visible items.</summary>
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
            var lastItem = items[^1];
            items.RemoveAt(items.Count - 1);
            lastItem.Destroy();
        }

        itemsByEntity.Clear();
    }
}
