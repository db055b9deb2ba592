namespace Orv;

/// <summary>Position in the entity tree: parent and domain.</summary>
public abstract partial class Entity
{
    private protected Entity? parent;
    private protected Entity? domain;

    /// <summary>Entity that this one is attached to. Setting it attaches this entity as a child.</summary>
    public Entity? Parent
    {
        get => parent;
        set => MoveTo(value, asComponent: false);
    }

    /// <summary>
    /// Entity that this one is attached to, like <see cref="Parent"/>. Setting it attaches this entity as a component.
    /// </summary>
    public Entity? ComponentParent
    {
        set => MoveTo(value, asComponent: true);
    }

    /// <summary>
    /// Scene that the entity belongs to. When it is set for the first time, the entity gets its instance id and is
    /// registered. Changes apply to all descendants.
    /// </summary>
    public Entity? Domain
    {
        get => domain;
        set
        {
            if (value == null)
            {
                throw new InvalidOperationException($"domain cant set null: {GetType().Name}");
            }

            // The domain of a scene is always the scene itself.
            if (domain == value || this is Scene)
            {
                return;
            }

            var isFirstDomain = domain == null;
            domain = value;
            if (isFirstDomain)
            {
                InstanceId = IdGenerater.Instance.GenerateInstanceId();
                IsRegister = true;
                AttachLoadedEntities();
            }

            PropagateDomain();
            if (!IsCreated)
            {
                IsCreated = true;
                EventSystem.Instance.Deserialize(this);
            }
        }
    }

    public T? GetParent<T>()
        where T : Entity => parent as T;

    private void MoveTo(Entity? target, bool asComponent)
    {
        if (target == null)
        {
            throw new InvalidOperationException($"cant set parent null: {GetType().Name}");
        }

        if (target == this)
        {
            throw new InvalidOperationException($"cant set parent self: {GetType().Name}");
        }

        ThrowIfDisposed(target);
        if (parent == target)
        {
            Log.Error($"重复设置了Parent: {GetType().Name} parent: {target.GetType().Name}");
            return;
        }

        // Add to the new parent first: if that throws, the entity stays where it was.
        if (asComponent)
        {
            target.AddToComponents(this);
        }
        else
        {
            target.AddToChildren(this);
        }

        parent?.Detach(this);
        parent = target;
        IsComponent = asComponent;
        Domain = target.domain;
    }

    /// <summary>
    /// Throws if the target is disposed or being disposed. It still has a domain in the latter case, but anything added to it
    /// then would never be disposed.
    /// </summary>
    private protected void ThrowIfDisposed(Entity newParent)
    {
        if (newParent.domain == null || newParent.IsDisposed)
        {
            throw new InvalidOperationException(
                $"cant set parent because parent domain is null: {GetType().Name} {newParent.GetType().Name}");
        }
    }

    /// <summary>Removes a child or component without disposing it.</summary>
    private void Detach(Entity entity)
    {
        if (entity.IsComponent)
        {
            RemoveFromComponents(entity);
        }
        else
        {
            RemoveFromChildren(entity);
        }
    }
}
