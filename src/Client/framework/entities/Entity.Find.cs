namespace Orv;

/// <summary>Finding and removing what an entity holds, and its end.</summary>
public abstract partial class Entity
{
    /// <summary>The component of exactly this class, or none: base classes and interfaces do not match.</summary>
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

    /// <summary>Takes the component of exactly this class off and disposes it; nothing when there is none.</summary>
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

    /// <summary>Removes this very component; nothing when another one of its class is here.</summary>
    public void RemoveComponent(Entity component)
    {
        if (!IsDisposed && GetComponent(component.GetType()) == component)
        {
            End(component);
        }
    }

    /// <summary>
    /// Ends the entity: its components, then its children, then its own destroy systems, which find neither but still
    /// see parent and domain. A second call does nothing.
    /// </summary>
    public override void Dispose()
    {
        if (IsDisposed)
        {
            return;
        }

        IsRegister = false;
        InstanceId = 0;
        DisposeAll(ref components, ref componentsDB, IsNew);
        DisposeAll(ref children, ref childrenDB, IsNew);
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
