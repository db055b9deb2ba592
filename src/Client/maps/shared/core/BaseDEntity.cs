using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>An object on a map with an entity id. Whoever creates it must also destroy it.</summary>
public class BaseDEntity(int entityId, MapEntityType dEntityType)
{
    /// <summary>Unique id on the map; 0 after <see cref="Destroy"/>.</summary>
    public int m_entityId = entityId;
    public MapEntityType m_dEntityType = dEntityType;

    public virtual SceneObject? RootGO { get; protected set; }

    public virtual Transform? RootTran { get; protected set; }

    /// <summary>World position. Zero while the entity has no scene object.</summary>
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
