using System.Numerics;
using FleetEngine;
using PB;
using XPlay;

namespace FleetClient;

/// <summary>Entity for a firing point of a model. Only firing points of tactical devices have a scene object.</summary>
public class BaseMuzzle : BaseEntity
{
    public BaseMuzzle(CombatUnit? ownerUnit, int parentId, int entityId, EntityType entityType, MouthInfo? muzzleInfo)
        : base(
            ownerUnit?.m_roleId ?? 0, ownerUnit?.m_campId ?? 0, ownerUnit?.m_roleType ?? RoleTypeEnum.None, parentId, entityId,
            entityType)
    {
        (m_ownerCU, m_mouthInfo) = (ownerUnit, muzzleInfo);
        if (muzzleInfo?.deviceType == EDeviceType.Tactics)
        {
            m_rootTran = new SceneObject($"Muzzle_Index({muzzleInfo.id})_EI({entityId})").Transform;
            m_rootTran.SetParentAndReset(ownerUnit?.RootTran);
            m_rootTran.LocalPosition = muzzleInfo.offset;
        }
    }

    protected CombatUnit? m_ownerCU { get; private set; }

    protected MouthInfo? m_mouthInfo { get; private set; }

    /// <summary>Scene object of the firing point. Null for automatic weapons.</summary>
    protected Transform? m_rootTran { get; private set; }

    public Vector3 Position => m_rootTran?.Position ?? m_ownerCU?.Position ?? default;

    /// <summary>Index of the muzzle in the model's data.</summary>
    public int GetMuzzleIndex() => m_mouthInfo?.id ?? 0;

    public override void Destroy()
    {
        base.Destroy();
        EngineObject.Destroy(m_rootTran?.Owner);
        (m_ownerCU, m_mouthInfo, m_rootTran) = (null, null, null);
    }
}
