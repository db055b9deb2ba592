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
    private static readonly IEntitySystem[] None = [];

    private readonly Dictionary<Type, IEntitySystem[]> systemsByClass = [];
    private readonly List<Turn> turns = [];
    private TypeSystems typeSystems = new();
    private bool isRunning;

    /// <summary>Takes the systems of a new scan, for those that take part already too.</summary>
    public void Use(TypeSystems systems)
    {
        typeSystems = systems;
        systemsByClass.Clear();
        for (var i = 0; i < turns.Count; i++)
        {
            turns[i] = turns[i] with { Systems = SystemsOf(turns[i].Entity.GetType()) };
        }
    }

    /// <summary>Lets the entity take part if its class has both the marker and a system.</summary>
    public void Join(Entity entity)
    {
        var systems = SystemsOf(entity.GetType());
        if (systems.Length == 0)
        {
            return;
        }

        if (turns.Count == turns.Capacity && !isRunning)
        {
            // A pass that stands still for long must not keep all that came and went meanwhile.
            turns.RemoveAll(static turn => turn.HasEnded);
        }

        turns.Add(new Turn(entity.InstanceId, entity, systems));
    }

    public void Run()
    {
        if (isRunning)
        {
            return;
        }

        isRunning = true;
        var kept = 0;
        for (var i = 0; i < turns.Count; i++)
        {
            var turn = turns[i];
            if (turn.HasEnded)
            {
                continue;
            }

            if (kept != i)
            {
                turns[kept] = turn;
            }

            kept++;
            foreach (var system in turn.Systems)
            {
                try
                {
                    system.Run(turn.Entity);
                }
                catch (Exception exception)
                {
                    Log.Error(exception);
                }
            }
        }

        turns.RemoveRange(kept, turns.Count - kept);
        isRunning = false;
    }

    private IEntitySystem[] SystemsOf(Type entityClass)
    {
        if (!systemsByClass.TryGetValue(entityClass, out var systems))
        {
            systems = marker.IsAssignableFrom(entityClass)
                ? [.. typeSystems.Get(entityClass, kind).OfType<IEntitySystem>()]
                : None;
            systemsByClass.Add(entityClass, systems);
        }

        return systems;
    }

    /// <summary>An entity's place in the pass, good while the entity lives under the instance id it came with.</summary>
    private readonly record struct Turn(long InstanceId, Entity Entity, IEntitySystem[] Systems)
    {
        public bool HasEnded => Entity.InstanceId != InstanceId || !Entity.IsRegister || Systems.Length == 0;
    }
}
