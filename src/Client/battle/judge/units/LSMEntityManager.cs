namespace FleetClient;

/// <summary>All units that the judge knows. Lost ones stay until the battle is over.</summary>
public sealed class LSMEntityManager
{
    private readonly List<LSMBaseEntity> entities = new(100);
    private readonly Dictionary<int, LSMBaseEntity> byId = new(100);

    /// <summary>The first one with a number keeps it.</summary>
    public void Add(LSMBaseEntity lsmBaseEntity)
    {
        if (byId.TryAdd(lsmBaseEntity.m_entityId, lsmBaseEntity))
        {
            entities.Add(lsmBaseEntity);
        }
        else
        {
            JudgeLog.Report($"LS Entity : entityId({lsmBaseEntity.m_entityId}) is there already");
        }
    }

    public LSMBaseEntity? Get(int entityId) => byId.TryGetValue(entityId, out var entity) ? entity : null;

    public void Update()
    {
        // What a buff does may bring in others.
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
        byId.Clear();
    }
}
