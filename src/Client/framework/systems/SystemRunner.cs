using System.Diagnostics.CodeAnalysis;

namespace Orv;

/// <summary>
/// Runs one kind of system, such as updates, for all entities that have it. Entities run in the order of their
/// registration. Those registered during a run are included; those disposed are skipped and removed.
/// </summary>
/// <param name="markerInterface">Interface that entity classes implement to be included.</param>
/// <param name="systemType">Interface of the systems to run.</param>
internal sealed class SystemRunner(Type markerInterface, Type systemType)
{
    private readonly Dictionary<Type, IEntitySystem?> systemsByClass = [];
    private TypeSystems typeSystems = new();

    private Entry[] entries = new Entry[16];
    private int count;

    /// <summary>Index of the entity that is being updated; -1 if none is.</summary>
    private int currentIndex = -1;

    /// <summary>True if the list contains disposed entities.</summary>
    private bool hasGaps;

    /// <summary>
    /// Applies reloaded systems, also to existing entities. Entities without a system are removed in the next run.
    /// </summary>
    public void SetSystems(TypeSystems systems)
    {
        typeSystems = systems;
        systemsByClass.Clear();
        foreach (ref var entry in entries.AsSpan(0, count))
        {
            entry = entry with { System = GetSystem(entry.Entity.GetType()) };
        }
    }

    /// <summary>Adds an entity if its class has both the marker interface and a system.</summary>
    public void Add(Entity entity)
    {
        if (GetSystem(entity.GetType()) is not { } system)
        {
            return;
        }

        if (count == entries.Length)
        {
            EnsureCapacity();
        }

        entries[count++] = new Entry(entity.InstanceId, entity, system);
    }

    public void Run()
    {
        if (currentIndex >= 0)
        {
            return;
        }

        while (++currentIndex < count)
        {
            try
            {
                RunFromCurrent();
            }
            catch (Exception exception)
            {
                Log.Error(exception);
            }
        }

        currentIndex = -1;
        if (hasGaps)
        {
            RemoveGaps();
        }
    }

    /// <summary>
    /// Runs the entities from the current index on. If a system throws, the index stays at its entity, so that the caller
    /// can continue after it.
    /// </summary>
    private void RunFromCurrent()
    {
        for (var i = currentIndex; i < count; i++)
        {
            ref readonly var entry = ref entries[i];
            currentIndex = i;
            if (entry.IsRemoved)
            {
                hasGaps = true;
                continue;
            }

            entry.System.Run(entry.Entity);
        }
    }

    private void EnsureCapacity()
    {
        // If the systems don't run for a long time, disposed entities must be removed here to avoid a memory leak.
        if (currentIndex < 0)
        {
            RemoveGaps();
        }

        if (count > entries.Length / 2)
        {
            Array.Resize(ref entries, entries.Length * 2);
        }
    }

    /// <summary>Removes the gaps that disposed entities have left in the list.</summary>
    private void RemoveGaps()
    {
        var newCount = 0;
        for (var i = 0; i < count; i++)
        {
            if (!entries[i].IsRemoved)
            {
                entries[newCount++] = entries[i];
            }
        }

        Array.Clear(entries, newCount, count - newCount);
        count = newCount;
        hasGaps = false;
    }

    private IEntitySystem? GetSystem(Type entityClass)
    {
        if (!systemsByClass.TryGetValue(entityClass, out var system))
        {
            var systems = markerInterface.IsAssignableFrom(entityClass)
                ? typeSystems.Get(entityClass, systemType).OfType<IEntitySystem>().ToArray()
                : [];
            system = systems.Length > 1 ? new SystemChain(systems) : systems.FirstOrDefault();
            systemsByClass.Add(entityClass, system);
        }

        return system;
    }

    /// <summary>
    /// Entry of an entity in the list. Valid only while the entity has the same instance id, because pooled entities are
    /// reused.
    /// </summary>
    private readonly record struct Entry(long InstanceId, Entity Entity, IEntitySystem? System)
    {
        [MemberNotNullWhen(false, nameof(System))]
        public bool IsRemoved => System == null || Entity.RegisteredId != InstanceId;
    }
}
