using System.Diagnostics.CodeAnalysis;

namespace Orv;

/// <summary>
/// One kind of pass over the entities that want it: each frame, each logic step, late in the frame, or on loading.
/// Entities run in the order of their registration. One that is registered during a pass still runs in it; one that has
/// ended leaves when its turn comes.
/// </summary>
/// <param name="marker">The interface by which an entity class asks for the pass.</param>
/// <param name="kind">The interface of the systems that run.</param>
internal sealed class SystemPass(Type marker, Type kind)
{
    private readonly Dictionary<Type, IEntitySystem?> systemsByClass = [];
    private TypeSystems typeSystems = new();

    private Turn[] turns = new Turn[16];
    private int count;

    /// <summary>The turn that runs now; -1 between passes.</summary>
    private int current = -1;

    /// <summary>Some of those in the list are over.</summary>
    private bool hasGaps;

    /// <summary>
    /// Takes the systems of a new scan, for those that take part already too. An entity left without any leaves when
    /// its turn comes.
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

    /// <summary>Lets the entity take part if its class has both the marker and a system.</summary>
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
    /// Gives the entities their turns from the current one on; a failing system leaves it at its own.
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
        // A pass that stands still for long must not keep all that came and went meanwhile.
        if (current < 0)
        {
            Tidy();
        }

        if (count > turns.Length / 2)
        {
            Array.Resize(ref turns, turns.Length * 2);
        }
    }

    /// <summary>Closes the gaps of those that are over.</summary>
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
    /// An entity's place in the pass, good while the entity lives under the instance id it came with.
    /// </summary>
    private readonly record struct Turn(long InstanceId, Entity Entity, IEntitySystem? System)
    {
        [MemberNotNullWhen(false, nameof(System))]
        public bool IsOver => System == null || Entity.RegisteredId != InstanceId;
    }
}
