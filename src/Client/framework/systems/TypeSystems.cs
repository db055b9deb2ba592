namespace Orv;

/// <summary>Finds the systems for an entity class and kind of system, in the order in which they run.</summary>
internal sealed class TypeSystems
{
    private static readonly List<ISystemType> none = [];

    private readonly Dictionary<Type, Dictionary<Type, List<ISystemType>>> typeSystemsMap = [];

    public void Add(ISystemType system)
    {
        if (!typeSystemsMap.TryGetValue(system.Type(), out var kinds))
        {
            typeSystemsMap.Add(system.Type(), kinds = []);
        }

        if (!kinds.TryGetValue(system.SystemType(), out var systems))
        {
            kinds.Add(system.SystemType(), systems = []);
        }

        systems.Add(system);
    }

    public List<ISystemType> Get(Type entityClass, Type kind) =>
        typeSystemsMap.TryGetValue(entityClass, out var kinds) ? kinds.GetValueOrDefault(kind, none) : none;
}
