namespace Orv;

/// <summary>Finds the systems for an entity class and kind of system, in the order in which they run.</summary>
internal sealed class TypeSystems
{
    private static readonly List<ISystemType> none = [];

    private readonly Dictionary<Type, Dictionary<Type, List<ISystemType>>> systemsByClass = [];

    public void Add(ISystemType system)
    {
        if (!systemsByClass.TryGetValue(system.Type(), out var systemsByType))
        {
            systemsByClass.Add(system.Type(), systemsByType = []);
        }

        if (!systemsByType.TryGetValue(system.SystemType(), out var systems))
        {
            systemsByType.Add(system.SystemType(), systems = []);
        }

        systems.Add(system);
    }

    public List<ISystemType> Get(Type entityClass, Type systemType) =>
        systemsByClass.TryGetValue(entityClass, out var systemsByType) ? systemsByType.GetValueOrDefault(systemType, none) : none;
}
