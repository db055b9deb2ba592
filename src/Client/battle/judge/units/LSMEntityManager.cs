namespace FleetClient;

/// <summary>All units of the judge. Destroyed ones remain until the end of the battle.</summary>
public sealed class LSMEntityManager
{
    private readonly List<LSMBaseEntity> entities = new(100);
    private readonly Dictionary<int, LSMBaseEntity> entitiesById = new(100);

    /// <summary>Adds a unit. Ignores a second unit with the same id and logs an error.</summary>
    public void Add(LSMBaseEntity lsmBaseEntity)
    {
        if (entitiesById.TryAdd(lsmBaseEntity.m_entityId, lsmBaseEntity))
        {
            entities.Add(lsmBaseEntity);
        }
        else
        {
            JudgeLog.LogErrorOnce($"LS Entity : entityId({lsmBaseEntity.m_entityId}) already exists");
        }
    }

    public LSMBaseEntity? Get(int entityId) => entitiesById.TryGetValue(entityId, out var entity) ? entity : null;

    public void Update()
    {
        // Not foreach, as a buff may add units.
        for (var i = 0; i < entities.Count; i++)
        {
            entities[i].Update();
        }
    }

    public void Reset() => entities.ForEach(static entity => entity.Reset());

    public void Destroy()
    {
        entities.ForEach(static entity => entity.Destroy());
        entities.Clear();
        entitiesById.Clear();
    }
}
