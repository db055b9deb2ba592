namespace Orv;

/// <summary>The place in the tree: parent, domain, and moving from one place to another.</summary>
public abstract partial class Entity
{
    private protected Entity? parent;
    private protected Entity? domain;

    /// <summary>The owner. Setting it hangs the entity below another one as a child.</summary>
    public Entity? Parent
    {
        get => parent;
        set => MoveTo(value, asComponent: false);
    }

    /// <summary>Hangs the entity below another one as a component.</summary>
    public Entity? ComponentParent
    {
        set => MoveTo(value, asComponent: true);
    }

    /// <summary>
    /// The scene the entity belongs to. With its first one an entity gets its instance id and is registered; a new one
    /// spreads to all below it.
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

            // A scene is its own domain, wherever it hangs.
            if (domain == value || this is Scene)
            {
                return;
            }

            var isFirst = domain == null;
            domain = value;
            if (isFirst)
            {
                InstanceId = IdGenerater.Instance.GenerateInstanceId();
                IsRegister = true;
                AdoptStored();
            }

            SpreadDomain();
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

        RefuseEnded(target);
        if (parent == target)
        {
            Log.Error($"重复设置了Parent: {GetType().Name} parent: {target.GetType().Name}");
            return;
        }

        // The new place comes first: when it is taken, the entity stays where it was.
        if (asComponent)
        {
            target.AddToComponents(this);
        }
        else
        {
            target.AddToChildren(this);
        }

        parent?.Drop(this);
        parent = target;
        IsComponent = asComponent;
        Domain = target.domain;
    }

    /// <summary>
    /// While an entity is being disposed it still has a domain, but what joined it now would outlive it.
    /// </summary>
    private protected void RefuseEnded(Entity target)
    {
        if (target.domain == null || target.IsDisposed)
        {
            throw new InvalidOperationException(
                $"cant set parent because parent domain is null: {GetType().Name} {target.GetType().Name}");
        }
    }

    /// <summary>Forgets one it holds, in whichever role that one is.</summary>
    private void Drop(Entity held)
    {
        if (held.IsComponent)
        {
            RemoveFromComponents(held);
        }
        else
        {
            RemoveFromChildren(held);
        }
    }
}
