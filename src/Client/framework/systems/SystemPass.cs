using System.Diagnostics.CodeAnalysis;

namespace Orv;

/// <summary>
/// Runs one kind of system, such as updates, for all entities that have it. Entities run in the order of their
/// registration. Those registered during a run are included; those disposed are skipped and removed.
/// </summary>
/// <param name="marker">Interface that entity classes implement to be included.</param>
/// <param name="kind">Interface of the systems to run.</param>
internal sealed class SystemPass(Type marker, Type kind)
{
    private readonly Dictionary<Type, IEntitySystem?> systemsByClass = [];
    private TypeSystems typeSystems = new();

    private Turn[] turns = new Turn[16];
    private int count;

    /// <summary>Index of the entity that is being updated; -1 if none is.</summary>
    private int current = -1;

    /// <summary>True if the list contains disposed entities.</summary>
    private bool hasGaps;

    /// <summary>
    /// Applies reloaded systems, also to existing entities. Entities without a system are removed in the next run.
    /// </summary>
    public void Use(TypeSystems systems)
    {
        typeSystems = systems;
        systemsByClass.Clear();
        foreach (ref var turn in turns.AsSpan(0, count))
        {
            turn = turn with { System = SystemOf(turn.Entity.GetType()) };
        }
    }

    /// <summary>Adds an entity if its class has both the marker interface and a system.</summary>
    public void Join(Entity entity)
    {
        if (SystemOf(entity.GetType()) is not { } system)
        {
            return;
        }

        if (count == turns.Length)
        {
            MakeRoom();
        }

        turns[count++] = new Turn(entity.InstanceId, entity, system);
    }

    public void Run()
    {
        if (current >= 0)
        {
            return;
        }

        while (++current < count)
        {
            try
            {
                RunOn();
            }
            catch (Exception exception)
            {
                Log.Error(exception);
            }
        }

        current = -1;
        if (hasGaps)
        {
            Tidy();
        }
    }

    /// <summary>
    /// Runs the entities from the current index on. If a system throws, the index stays at its entity, so that the caller
    /// can continue after it.
    /// </summary>
    private void RunOn()
    {
        for (var i = current; i < count; i++)
        {
            ref readonly var turn = ref turns[i];
            current = i;
            if (turn.IsOver)
            {
                hasGaps = true;
                continue;
            }

            turn.System.Run(turn.Entity);
        }
    }

    private void MakeRoom()
    {
        // If the systems don't run for a long time, disposed entities must be removed here to avoid a memory leak.
        if (current < 0)
        {
            Tidy();
        }

        if (count > turns.Length / 2)
        {
            Array.Resize(ref turns, turns.Length * 2);
        }
    }

    /// <summary>Removes the gaps that disposed entities have left in the list.</summary>
    private void Tidy()
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            if (!turns[i].IsOver)
            {
                turns[kept++] = turns[i];
            }
        }

        Array.Clear(turns, kept, count - kept);
        count = kept;
        hasGaps = false;
    }

    private IEntitySystem? SystemOf(Type entityClass)
    {
        if (!systemsByClass.TryGetValue(entityClass, out var system))
        {
            var systems = marker.IsAssignableFrom(entityClass)
                ? typeSystems.Get(entityClass, kind).OfType<IEntitySystem>().ToArray()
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
    private readonly record struct Turn(long InstanceId, Entity Entity, IEntitySystem? System)
    {
        [MemberNotNullWhen(false, nameof(System))]
        public bool IsOver => System == null || Entity.RegisteredId != InstanceId;
    }
}
