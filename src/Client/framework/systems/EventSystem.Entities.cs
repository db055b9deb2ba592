using System.Text;

namespace Orv;

/// <summary>Registered entities and their updates.</summary>
public sealed partial class EventSystem
{
    private readonly Dictionary<long, Entity> allEntities = [];

    private readonly SystemRunner updates = new(typeof(IUpdate), typeof(IUpdateSystem));
    private readonly SystemRunner fixedUpdates = new(typeof(IFixedUpdate), typeof(IFixedUpdateSystem));
    private readonly SystemRunner loaders = new(typeof(ILoad), typeof(ILoadSystem));
    private readonly SystemRunner lateUpdates = new(typeof(ILateUpdate), typeof(ILateUpdateSystem));

    /// <summary>All registered entities, in no particular order.</summary>
    public IReadOnlyCollection<Entity> Entities => allEntities.Values;

    /// <summary>Registers or unregisters an entity. Called by <see cref="Entity.IsRegister"/>.</summary>
    public void RegisterSystem(Entity entity, bool isRegister)
    {
        if (!isRegister)
        {
            allEntities.Remove(entity.InstanceId);
            return;
        }

        allEntities.Add(entity.InstanceId, entity);
        loaders.Add(entity);
        updates.Add(entity);
        fixedUpdates.Add(entity);
        lateUpdates.Add(entity);
    }

    public void Remove(long instanceId) => Get(instanceId)?.IsRegister = false;

    public Entity? Get(long instanceId) => allEntities.GetValueOrDefault(instanceId);

    public bool IsRegister(long instanceId) => allEntities.ContainsKey(instanceId);

    /// <summary>Runs the update systems. Called once per frame.</summary>
    public void Update() => updates.Run();

    /// <summary>Runs the fixed update systems. Called once per logic step.</summary>
    public void FixedUpdate() => fixedUpdates.Run();

    /// <summary>Runs the late update systems. Called once per frame.</summary>
    public void LateUpdate() => lateUpdates.Run();

    /// <summary>Runs the load systems. Called after the classes were reloaded.</summary>
    public void Load() => loaders.Run();

    /// <summary>
    /// Report for finding memory leaks: entities without a parent or domain, and the number of entities per class.
    /// </summary>
    public override string ToString()
    {
        var report = new StringBuilder();
        AppendTypes("not set parent type: ", allEntities.Values.Where(static entity => entity.Parent == null));
        AppendTypes("not set domain type: ", allEntities.Values.Where(static entity => entity.Domain == null));
        report.Append("Entity Count: \n");
        foreach (var group in allEntities.Values.CountBy(static entity => entity.GetType())
            .Where(static group => group.Value > 1).OrderByDescending(static group => group.Value))
        {
            report.Append($"\t{group.Key.Name}: {group.Value}\n");
        }

        return report.ToString();

        void AppendTypes(string title, IEnumerable<Entity> entities)
        {
            report.Append(title).Append('\n');
            foreach (var type in entities.Select(static entity => entity.GetType()).Distinct())
            {
                report.Append($"\t{type.Name}\n");
            }
        }
    }
}
