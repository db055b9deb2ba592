namespace Orv;

/// <summary>Collections of children and components. They are pooled and exist only while they aren't empty.</summary>
public abstract partial class Entity
{
    private Dictionary<long, Entity>? children;
    private Dictionary<Type, Entity>? components;

    // Children and components that are saved together with this entity.
    private HashSet<Entity>? savedChildren;
    private HashSet<Entity>? savedComponents;

    /// <summary>Children by id. Don't modify.</summary>
    public Dictionary<long, Entity> Children => children ??= MonoPool.Instance.Fetch<Dictionary<long, Entity>>();

    /// <summary>Components by exact type. Don't modify.</summary>
    public Dictionary<Type, Entity> Components => components ??= MonoPool.Instance.Fetch<Dictionary<Type, Entity>>();

    /// <summary>
    /// Description of this entity for the error log if another child with the same id is added. Null logs nothing.
    /// </summary>
    protected virtual string? Description => null;

    internal void AddToChildren(Entity entity)
    {
        if (Children.TryGetValue(entity.Id, out var existing) && existing.Description is { } description)
        {
            Log.Error($"重复实体添加实体，旧实体Id：{description}");
        }

        children!.Add(entity.Id, entity);
        Store(ref savedChildren, entity);
    }

    private void AddToComponents(Entity component)
    {
        Components.Add(component.GetType(), component);
        Store(ref savedComponents, component);
    }

    private void RemoveFromChildren(Entity entity)
    {
        Remove(ref children, entity.Id, entity);
        RemoveSaved(ref savedChildren, entity);
    }

    private void RemoveFromComponents(Entity component)
    {
        Remove(ref components, component.GetType(), component);
        RemoveSaved(ref savedComponents, component);
    }

    /// <summary>Sets the parent of children and components that were loaded from storage.</summary>
    private void AttachLoadedEntities()
    {
        if (savedComponents == null && savedChildren == null)
        {
            return;
        }

        foreach (var component in savedComponents ?? [])
        {
            component.IsComponent = true;
            Components.Add(component.GetType(), component);
            component.parent = this;
        }

        foreach (var child in savedChildren ?? [])
        {
            child.IsComponent = false;
            Children.Add(child.Id, child);
            child.parent = this;
        }
    }

    private void PropagateDomain()
    {
        SetDomain(children);
        SetDomain(components);

        void SetDomain<TKey>(Dictionary<TKey, Entity>? map)
            where TKey : notnull
        {
            if (map != null)
            {
                foreach (var entity in map.Values)
                {
                    entity.Domain = domain;
                }
            }
        }
    }

    /// <summary>
    /// Disposes all entities in the map. Their owner already counts as disposed, so they don't remove themselves from it, and
    /// none can be added.
    /// </summary>
    private static void DisposeAll<TKey>(ref Dictionary<TKey, Entity>? map, ref HashSet<Entity>? savedEntities, bool isNew)
        where TKey : notnull
    {
        if (map != null)
        {
            foreach (var entity in map.Values)
            {
                entity.Dispose();
            }

            map.Clear();
            ReleaseToPool(ref map);
        }

        savedEntities?.Clear();
        if (savedEntities != null && isNew)
        {
            ReleaseToPool(ref savedEntities);
        }
    }

    private void Remove<TKey>(ref Dictionary<TKey, Entity>? map, TKey key, Entity entity)
        where TKey : notnull
    {
        // The key may belong to another entity by now.
        if (map == null || !map.TryGetValue(key, out var currentEntity) || currentEntity != entity)
        {
            return;
        }

        map.Remove(key);
        if (map.Count == 0 && !IsDisposed)
        {
            // Clear it before reuse: a dictionary emptied entry by entry would enumerate new entries in a different order.
            map.Clear();
            ReleaseToPool(ref map);
        }
    }

    private static void Store(ref HashSet<Entity>? savedEntities, Entity entity)
    {
        if (entity is ISerializeToEntity)
        {
            (savedEntities ??= MonoPool.Instance.Fetch<HashSet<Entity>>()).Add(entity);
        }
    }

    private void RemoveSaved(ref HashSet<Entity>? savedEntities, Entity entity)
    {
        if (entity is ISerializeToEntity && savedEntities != null && savedEntities.Remove(entity) && savedEntities.Count == 0
            && IsNew)
        {
            ReleaseToPool(ref savedEntities);
        }
    }

    private static void ReleaseToPool<TContainer>(ref TContainer? container)
        where TContainer : class
    {
        MonoPool.Instance.Recycle(container!);
        container = null;
    }
}
