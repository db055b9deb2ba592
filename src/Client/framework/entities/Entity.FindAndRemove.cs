namespace Orv;

/// <summary>Finding and removing components and children, and disposing the entity.</summary>
public abstract partial class Entity
{
    /// <summary>
    /// Returns the component of exactly this type; base classes and interfaces don't match. Null if there is none.
    /// </summary>
    public T? GetComponent<T>()
        where T : Entity => (T?)GetComponent(typeof(T));

    /// <inheritdoc cref="GetComponent{T}"/>
    public Entity? GetComponent(Type type)
    {
        if (components == null || !components.TryGetValue(type, out var component))
        {
            return null;
        }

        if (this is IGetComponent)
        {
            EventSystem.Instance.GetComponent(this, component);
        }

        return component;
    }

    public T? GetChild<T>(long id)
        where T : Entity => children != null && children.TryGetValue(id, out var child) ? child as T : null;

    /// <summary>Removes and disposes the component of exactly this type. Does nothing if there is none.</summary>
    public void RemoveComponent<T>()
        where T : Entity => RemoveComponent(typeof(T));

    /// <inheritdoc cref="RemoveComponent{T}"/>
    public void RemoveComponent(Type type)
    {
        if (!IsDisposed && GetComponent(type) is { } component)
        {
            End(component);
        }
    }

    /// <summary>
    /// Removes and disposes this component. Does nothing if the entity has another component of the type.
    /// </summary>
    public void RemoveComponent(Entity component)
    {
        if (!IsDisposed && GetComponent(component.GetType()) == component)
        {
            End(component);
        }
    }

    /// <summary>
    /// Disposes the components, then the children, then runs the entity's destroy systems. Those can no longer access
    /// components or children, but still the parent and the domain. Further calls have no effect.
    /// </summary>
    public override void Dispose()
    {
        if (IsDisposed)
        {
            return;
        }

        IsRegister = false;
        InstanceId = 0;
        DisposeAll(ref components, ref savedComponents, IsNew);
        DisposeAll(ref children, ref savedChildren, IsNew);
        if (this is IDestroy)
        {
            EventSystem.Instance.Destroy(this);
        }

        domain = null;
        if (IsComponent)
        {
            parent?.RemoveComponent(this);
        }
        else if (parent is { IsDisposed: false })
        {
            parent.RemoveFromChildren(this);
        }

        parent = null;
        if (IsFromPool)
        {
            ObjectPool.Instance.Recycle(this);
        }

        status = EntityStatus.None;
        IsEnabled = false;
    }

    private void End(Entity component)
    {
        RemoveFromComponents(component);
        component.Dispose();
    }
}
