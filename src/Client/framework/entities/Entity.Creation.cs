/*
 * Builds child and component entities and ties them to this one. The overloads that create an
 * entity go through CreateChild or CreateComponent, where setting Parent or ComponentParent stores
 * it in this entity's container and passes on the domain, which gives it an instance id. Awake
 * runs only after that, so awake systems can already use parent and domain. This entity must have
 * a domain and not be disposed, otherwise attaching throws InvalidOperationException. Components
 * finish with NotifyComponentAdded; children have no such step.
 */
namespace Orv;

/// <summary>
/// Creation of children and components. New entities are attached and registered before their awake systems run. Only the
/// awake systems whose parameter types match the arguments exactly are called. Pooled entities keep their old field values,
/// so awake systems must set all fields.
/// </summary>
public abstract partial class Entity
{
    /// <summary>Creates an entity without a parent and id. Doesn't run its awake systems.</summary>
    public static Entity Create(Type type, bool isFromPool)
    {
        var entity = isFromPool ? ObjectPool.Instance.Fetch(type) : (Entity)Activator.CreateInstance(type)!;
        // Assigning the whole status also clears flags left from earlier use. IsCreated keeps the
        // Domain setter from running deserialize systems, and IsNew lets emptied storage sets go
        // back to their pool.
        entity.status = EntityStatus.IsCreated | EntityStatus.IsNew | (isFromPool ? EntityStatus.IsFromPool : 0);
        entity.Id = 0;
        return entity;
    }

    public T AddChild<T>(bool isFromPool = false)
        where T : Entity => AddChildWithId<T>(CreateId(), isFromPool);

    public T AddChild<T, A>(A a, bool isFromPool = false)
        where T : Entity => AddChildWithId<T, A>(CreateId(), a, isFromPool);

    public T AddChild<T, A, B>(A a, B b, bool isFromPool = false)
        where T : Entity => AddChildWithId<T, A, B>(CreateId(), a, b, isFromPool);

    public T AddChild<T, A, B, C>(A a, B b, C c, bool isFromPool = false)
        where T : Entity => AddChildWithId<T, A, B, C>(CreateId(), a, b, c, isFromPool);

    public T AddChild<T, A, B, C, D>(A a, B b, C c, D d, bool isFromPool = false)
        where T : Entity
    {
        var child = CreateChild<T>(CreateId(), isFromPool);
        EventSystem.Instance.Awake(child, a, b, c, d);
        return child;
    }

    /// <summary>
    /// The id must be free among the children: for a duplicate, Dictionary.Add throws after the
    /// child is created, and Awake isn't reached.
    /// </summary>
    public T AddChildWithId<T>(long id, bool isFromPool = false)
        where T : Entity
    {
        var child = CreateChild<T>(id, isFromPool);
        EventSystem.Instance.Awake(child);
        return child;
    }

    public T AddChildWithId<T, A>(long id, A a, bool isFromPool = false)
        where T : Entity
    {
        var child = CreateChild<T>(id, isFromPool);
        EventSystem.Instance.Awake(child, a);
        return child;
    }

    public T AddChildWithId<T, A, B>(long id, A a, B b, bool isFromPool = false)
        where T : Entity
    {
        var child = CreateChild<T>(id, isFromPool);
        EventSystem.Instance.Awake(child, a, b);
        return child;
    }

    public T AddChildWithId<T, A, B, C>(long id, A a, B b, C c, bool isFromPool = false)
        where T : Entity
    {
        var child = CreateChild<T>(id, isFromPool);
        EventSystem.Instance.Awake(child, a, b, c);
        return child;
    }

    /// <summary>Adds an existing entity as a child. Doesn't run its awake systems.</summary>
    public Entity AddChild(Entity entity)
    {
        // Moves the entity here from its former parent, if any, under its current Id. If this is
        // already its parent, only an error is logged.
        entity.Parent = this;
        return entity;
    }

    public T AddComponent<T>(bool isFromPool = false)
        where T : Entity => (T)AddComponent(typeof(T), isFromPool);

    public Entity AddComponent(Type type, bool isFromPool = false)
    {
        var component = CreateComponent(type, isFromPool);
        EventSystem.Instance.Awake(component);
        return NotifyComponentAdded(component);
    }

    public T AddComponent<T, A>(A a, bool isFromPool = false)
        where T : Entity
    {
        var component = CreateComponent(typeof(T), isFromPool);
        EventSystem.Instance.Awake(component, a);
        return (T)NotifyComponentAdded(component);
    }

    public T AddComponent<T, A, B>(A a, B b, bool isFromPool = false)
        where T : Entity
    {
        var component = CreateComponent(typeof(T), isFromPool);
        EventSystem.Instance.Awake(component, a, b);
        return (T)NotifyComponentAdded(component);
    }

    public T AddComponent<T, A, B, C>(A a, B b, C c, bool isFromPool = false)
        where T : Entity
    {
        var component = CreateComponent(typeof(T), isFromPool);
        EventSystem.Instance.Awake(component, a, b, c);
        return (T)NotifyComponentAdded(component);
    }

    /// <summary>Adds an existing entity as a component. Doesn't run its awake systems.</summary>
    public Entity AddComponent(Entity component)
    {
        ThrowIfDuplicate(component.GetType());
        component.ComponentParent = this;
        return NotifyComponentAdded(component);
    }

    /// <summary>
    /// Reads the dictionary directly, so get-component systems don't run as they would with
    /// GetComponent. For an existing component, isFromPool has no effect.
    /// </summary>
    public T GetOrAddComponent<T>(bool isFromPool = false)
        where T : Entity =>
        components != null && components.TryGetValue(typeof(T), out var existing)
            ? (T)existing
            : AddComponent<T>(isFromPool);

    private static long CreateId() => IdGenerater.Instance.GenerateId();

    private T CreateChild<T>(long id, bool isFromPool)
        where T : Entity
    {
        var child = (T)Create(typeof(T), isFromPool);
        // The id must be set before Parent, which uses it as the dictionary key: with id 7 the
        // child is stored under 7, in the reverse order under 0, where removal by id would miss
        // it.
        child.Id = id;
        child.Parent = this;
        return child;
    }

    private Entity CreateComponent(Type type, bool isFromPool)
    {
        // Checked first, so that a duplicate takes nothing from the pool.
        ThrowIfDuplicate(type);
        var component = Create(type, isFromPool);
        component.Id = Id;
        component.ComponentParent = this;
        return component;
    }

    private void ThrowIfDuplicate(Type type)
    {
        // Reads the field, since the Components property would fetch a dictionary just to find it
        // empty.
        if (components != null && components.ContainsKey(type))
        {
            throw new InvalidOperationException($"entity already has component: {type.FullName}");
        }
    }

    private Entity NotifyComponentAdded(Entity component)
    {
        // The marker is checked on the owner, not on the component. Methods that create the
        // component run Awake first, so these systems see it initialised.
        if (this is IAddComponent)
        {
            EventSystem.Instance.AddComponent(this, component);
        }

        return component;
    }
}
