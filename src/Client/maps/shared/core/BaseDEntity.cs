using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Something on a map that has an id there. Whoever makes one ends it as well.</summary>
public class BaseDEntity(int entityId, MapEntityType dEntityType)
{
    /// <summary>0 once the entity has ended.</summary>
    public int m_entityId = entityId;
    public MapEntityType m_dEntityType = dEntityType;

    public virtual SceneObject? RootGO { get; protected set; }

    public virtual Transform? RootTran { get; protected set; }

    /// <summary>In the world. Zero while there is no object.</summary>
    public virtual Vector3 Position
    {
        get => RootTran?.Position ?? default;
        set => RootTran?.Position = value;
    }

    public virtual Vector3 LocalScale
    {
        get => RootTran?.LocalScale ?? default;
        set => RootTran?.LocalScale = value;
    }

    public virtual void Update()
    {
    }

    public virtual void Destroy() => (m_entityId, m_dEntityType) = (0, MapEntityType.NONE);
}
