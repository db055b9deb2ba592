/*
 * Runs the systems that react to single moments in an entity's life, in contrast to the per-frame
 * runners. The public methods each pick a system interface and pass their arguments to one generic
 * loop, which looks up the matching systems by the entity's runtime class. Loading classes fills
 * the table behind that lookup and hands the same table to the four runners.
 */
namespace Orv;

/// <summary>Systems for creation, destruction and other lifecycle events. Called by <see cref="Entity"/>.</summary>
public sealed partial class EventSystem
{
    private TypeSystems typeSystems = new();

    public void Awake(Entity entity) =>
        Run<IAwakeSystem, int>(entity, 0, static (system, self, _) => system.Run(self));

    /// <summary>
    /// A is the compile-time type of the argument and part of the lookup key: a string passed in a
    /// variable of type object looks for IAwakeSystem&lt;object&gt;, not
    /// IAwakeSystem&lt;string&gt;.
    /// </summary>
    public void Awake<A>(Entity entity, A a) =>
        Run<IAwakeSystem<A>, A>(entity, a, static (system, self, a) => system.Run(self, a));

    public void Awake<A, B>(Entity entity, A a, B b) =>
        Run<IAwakeSystem<A, B>, (A, B)>(entity, (a, b), static (system, self, arguments) =>
            system.Run(self, arguments.Item1, arguments.Item2));

    public void Awake<A, B, C>(Entity entity, A a, B b, C c) =>
        Run<IAwakeSystem<A, B, C>, (A, B, C)>(entity, (a, b, c), static (system, self, arguments) =>
            system.Run(self, arguments.Item1, arguments.Item2, arguments.Item3));

    public void Awake<A, B, C, D>(Entity entity, A a, B b, C c, D d) =>
        Run<IAwakeSystem<A, B, C, D>, (A, B, C, D)>(entity, (a, b, c, d), static (system, self, arguments) =>
            system.Run(self, arguments.Item1, arguments.Item2, arguments.Item3, arguments.Item4));

    public void Deserialize(Entity entity) =>
        Run<IDeserializeSystem, int>(entity, 0, static (system, self, _) => system.Run(self));

    public void Destroy(Entity entity) =>
        Run<IDestroySystem, int>(entity, 0, static (system, self, _) => system.Run(self));

    public void AddComponent(Entity entity, Entity component) =>
        Run<IAddComponentSystem, Entity>(entity, component, static (system, self, part) => system.Run(self, part));

    public void GetComponent(Entity entity, Entity component) =>
        Run<IGetComponentSystem, Entity>(entity, component, static (system, self, part) => system.Run(self, part));

    private void RegisterSystems(IEnumerable<ISystemType> systems)
    {
        // A new table instead of clearing the old one lets a loop that is already running finish
        // on the list it fetched.
        typeSystems = new TypeSystems();
        foreach (var system in systems)
        {
            typeSystems.Add(system);
        }

        // Must follow the loop above, because SetSystems looks up the systems of existing entities
        // at once and caches the results, including missing ones.
        loaders.SetSystems(typeSystems);
        updates.SetSystems(typeSystems);
        fixedUpdates.SetSystems(typeSystems);
        lateUpdates.SetSystems(typeSystems);
    }

    /// <summary>
    /// Runs all systems of one kind for an entity. The arguments are passed separately to avoid allocating a closure.
    /// </summary>
    private void Run<TSystem, TArguments>(
        Entity entity, TArguments arguments, Action<TSystem, Entity, TArguments> runSystem)
    {
        var systems = typeSystems.Get(entity.GetType(), typeof(TSystem));
        for (var i = 0; i < systems.Count; i++)
        {
            if (systems[i] is not TSystem system)
            {
                continue;
            }

            try
            {
                runSystem(system, entity, arguments);
            }
            catch (Exception exception)
            {
                // Caught per system, so a failure neither stops the remaining systems nor reaches
                // the caller.
                Log.Error(exception);
            }
        }
    }
}
