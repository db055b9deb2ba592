namespace Orv;

/// <summary>
/// What an entity holds. The containers are there only while something is in them, and come from a pool.
/// </summary>
public abstract partial class Entity
{
    private Dictionary<long, Entity>? children;
    private Dictionary<Type, Entity>? components;

    // What is stored together with this entity.
    private HashSet<Entity>? childrenDB;
    private HashSet<Entity>? componentsDB;

    /// <summary>The children by id, only to read.</summary>
    public Dictionary<long, Entity> Children => children ??= MonoPool.Instance.Fetch<Dictionary<long, Entity>>();

    /// <summary>The components by exact class, only to read.</summary>
    public Dictionary<Type, Entity> Components => components ??= MonoPool.Instance.Fetch<Dictionary<Type, Entity>>();

    /// <summary>What the log says of this entity when another child comes with its id; none says nothing.</summary>
    protected virtual string? Description => null;

    internal void AddToChildren(Entity entity)
    {
        if (Children.TryGetValue(entity.Id, out var present) && present.Description is { } known)
        {
            Log.Error($"重复实体添加实体，旧实体Id：{known}");
        }

        children!.Add(entity.Id, entity);
        Store(ref childrenDB, entity);
    }

    private void AddToComponents(Entity component)
    {
        Components.Add(component.GetType(), component);
        Store(ref componentsDB, component);
    }

    private void RemoveFromChildren(Entity entity)
    {
        Remove(ref children, entity.Id, entity);
        Unstore(ref childrenDB, entity);
    }

    private void RemoveFromComponents(Entity component)
    {
        Remove(ref components, component.GetType(), component);
        Unstore(ref componentsDB, component);
    }

    /// <summary>Ties what was read from storage to its owner.</summary>
    private void AdoptStored()
    {
        if (componentsDB == null && childrenDB == null)
        {
            return;
        }

        foreach (var component in componentsDB ?? [])
        {
            component.IsComponent = true;
            Components.Add(component.GetType(), component);
            component.parent = this;
        }

        foreach (var child in childrenDB ?? [])
        {
            child.IsComponent = false;
            Children.Add(child.Id, child);
            child.parent = this;
        }
    }

    private void SpreadDomain()
    {
        Spread(children);
        Spread(components);

        void Spread<TKey>(Dictionary<TKey, Entity>? map)
            where TKey : notnull
        {
            if (map != null)
            {
                foreach (var held in map.Values)
                {
                    held.Domain = domain;
                }
            }
        }
    }

    /// <summary>
    /// Disposes everything in the map. Its owner counts as disposed by now, so what is held neither leaves the map by
    /// itself nor can anything join it.
    /// </summary>
    private static void DisposeAll<TKey>(ref Dictionary<TKey, Entity>? map, ref HashSet<Entity>? stored, bool isNew)
        where TKey : notnull
    {
        if (map != null)
        {
            foreach (var held in map.Values)
            {
                held.Dispose();
            }

            map.Clear();
            GiveBack(ref map);
        }

        stored?.Clear();
        if (stored != null && isNew)
        {
            GiveBack(ref stored);
        }
    }

    private void Remove<TKey>(ref Dictionary<TKey, Entity>? map, TKey key, Entity entity)
        where TKey : notnull
    {
        // Another one may have taken the place meanwhile.
        if (map == null || !map.TryGetValue(key, out var present) || present != entity)
        {
            return;
        }

        map.Remove(key);
        if (map.Count == 0 && !IsDisposed)
        {
            // One that was emptied piece by piece would give what comes next in another order.
            map.Clear();
            GiveBack(ref map);
        }
    }

    private static void Store(ref HashSet<Entity>? stored, Entity entity)
    {
        if (entity is ISerializeToEntity)
        {
            (stored ??= MonoPool.Instance.Fetch<HashSet<Entity>>()).Add(entity);
        }
    }

    private void Unstore(ref HashSet<Entity>? stored, Entity entity)
    {
        if (entity is ISerializeToEntity && stored != null && stored.Remove(entity) && stored.Count == 0 && IsNew)
        {
            GiveBack(ref stored);
        }
    }

    private static void GiveBack<TContainer>(ref TContainer? container)
        where TContainer : class
    {
        MonoPool.Instance.Recycle(container!);
        container = null;
    }
}
