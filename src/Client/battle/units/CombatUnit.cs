using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Entity with a position on the battlefield.</summary>
public class CombatUnit : BaseEntity
{
    public CombatUnit(
        long roleId, int campId, RoleTypeEnum roleType, int parentId, int entityId, EntityType entityType)
        : base(roleId, campId, roleType, parentId, entityId, entityType)
    {
        if (entityType is not (EntityType.Orv_Shield or EntityType.Orv_Aerolite or EntityType.Orv_ShipPart))
        {
            RootGO = new SceneObject($"CombatUnit_EI({entityId})");
            RootTran = RootGO.Transform;
        }
    }

    /// <summary>
    /// Scene object of the unit. Null for parts of other units, and for units that only the battle world displays.
    /// </summary>
    public SceneObject? RootGO { get; protected set; }

    public Transform? RootTran { get; protected set; }

    /// <summary>True if a muzzle has already chosen this target. Others then prefer another one.</summary>
    public bool m_markAttacked { get; set; }

    /// <summary>
    /// The getter returns a scene position. The setter takes a battlefield position, which may be at another height. Use
    /// <see cref="SetPosOriginal"/> to set a scene position.
    /// </summary>
    public Vector3 Position
    {
        get => RootTran?.Position ?? default;
        set => SetPosOriginal(BattleUtil.GetWorldPos(value.X, value.Y, value.Z));
    }

    public Quaternion LocalRotation
    {
        get => RootTran?.LocalRotation ?? Quaternion.Identity;
        set => RootTran?.LocalRotation = value;
    }

    public Quaternion Rotation
    {
        get => RootTran?.Rotation ?? Quaternion.Identity;
        set => RootTran?.Rotation = value;
    }

    /// <summary>Direction of the bow.</summary>
    public Vector3 Forward => RootTran?.Forward ?? Vector3.UnitZ;

    public Vector3 LocalScale
    {
        get => RootTran?.LocalScale ?? Vector3.One;
        set => RootTran?.LocalScale = value;
    }

    public override void Destroy()
    {
        base.Destroy();
        m_markAttacked = false;
        EngineObject.Destroy(RootGO);
        (RootGO, RootTran) = (null, null);
    }

    public virtual bool CanBeAttacked() => true;

    /// <summary>True if the unit takes part in the fight.</summary>
    public virtual bool IsInNormalState() => true;

    public virtual void RefreshAttribute(List<PB.Attribute> attributes)
    {
    }

    public virtual int GetAttribute(AttributeTypeEnum attributeType) => 0;

    public virtual void Reset() => m_markAttacked = false;

    public virtual float GetTotalMass() => 0;

    public void SetActive(bool isActive)
    {
        if (EngineObject.Exists(RootGO) && RootGO.Active != isActive)
        {
            RootGO.Active = isActive;
        }
    }

    /// <summary>Sets the exact scene position.</summary>
    public void SetPosOriginal(Vector3 pos) => RootTran?.Position = pos;
}
