using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

// Evaluates taps: what was hit, and what to do with it.
public abstract partial class DungeoOptBaseAgent
{
    /// <summary>Distance from an element at which a fleet arrives when it jumps there.</summary>
    private const float JumpDistance = 100f;

    private readonly FleetFirstCompare m_fleetFirstCompare = new(GetDEntity);

    /// <summary>Layer mask for the raycast of a tap.</summary>
    protected virtual int TapLayerMask => Define.LayerBinaryBattle;

    protected virtual string LogName => "Dungeo Opt";

    /// <summary>Squared distance from the map's middle up to which taps on the ground are accepted.</summary>
    protected abstract float MaxRadiusSqr();

    protected virtual void HandleOnFingerTap(Finger finger)
    {
        var state = InnerMap.OperationState;
        if (finger.IsStartOrOverGui() || state == FleetOprStateEnum.Teleporting)
        {
            return;
        }

        var isGround = GetDEntityByScreenPos(finger.Position, out var groundPos, out var entity);
        if (state == FleetOprStateEnum.Teleport)
        {
            if (isGround || entity is not null)
            {
                TryJump(groundPos, entity);
            }

            return;
        }

        // Around a ship there is a large invisible touch area, which must not cover labels.
        entity = DungeonHUDPanel.Instance?.FindEntityByLabel(finger.Position) ?? entity;
        if (entity is not null)
        {
            Select(entity);
        }
        else if (isGround)
        {
            ClickGround(groundPos);
        }
    }

    /// <summary>Finds the ground position or the entity at a screen position.</summary>
    /// <returns>True if the ground was hit.</returns>
    protected bool GetDEntityByScreenPos(Vector2 screenPos, out Vector3 groundPos, out BaseDEntity? entity)
    {
        (groundPos, entity) = (default, null);
        var hits = RaycastHitsPool.Instance.Get();
        var ray = Camera.ScreenPointToRay(new Vector3(screenPos, 0f));
        var hitSpan = hits.AsSpan(0, Physics.Raycast(ray, hits, DungeonDefine.DungeonCameraRayLength, TapLayerMask));
        hitSpan.Sort(m_fleetFirstCompare);
        var isGround = !hitSpan.IsEmpty && hitSpan[0].Collider.Name == DungeonDefine.DGroundCompGOName;
        if (isGround)
        {
            groundPos = hitSpan[0].Point;
        }
        else if (!hitSpan.IsEmpty)
        {
            entity = GetDEntity(hitSpan[0].Transform);
        }

        RaycastHitsPool.Instance.Release(hits);
        return isGround;
    }

    /// <summary>True if this type of entity can be selected. Not called for fleets and ships.</summary>
    protected virtual bool CanSelect(MapEntityType type) => type is MapEntityType.GATE or MapEntityType.RESOURCE
        or MapEntityType.PASS_GATE or MapEntityType.FORTRESS_CORE or MapEntityType.FORTRESS;

    private static BaseDEntity? GetDEntity(Transform transform) =>
        transform.GetComponent<DCollisionMC>() is { } colliderData ? DEntityManager.Instance.Get(colliderData.m_entityId) : null;

    /// <summary>
    /// Lets the selected fleet jump to a point on the ground, or to the near side of an entity. Ignored beyond the jump
    /// range.
    /// </summary>
    private void TryJump(Vector3 groundPos, BaseDEntity? entity)
    {
        if (DFleetManager.Instance.GetDFleet(CSharpCallLuaPort.Instance.GetSelectMeFleetEI()) is { } fleet)
        {
            var offset = (entity?.Position ?? groundPos) - fleet.Position;
            offset -= entity is null ? default : Maths.Normalize(offset) * JumpDistance;
            if (offset.Length() <= fleet.m_teleprotRadius)
            {
                ClickGround(fleet.Position + offset);
            }
        }
    }

    private void Select(BaseDEntity entity)
    {
        if (entity is DSpaceship ship)
        {
            CSharpCallLuaPort.Instance.SelectDEntity(ship.m_dFleetEI);
        }
        else if (entity.m_dEntityType == MapEntityType.FLEET || CanSelect(entity.m_dEntityType))
        {
            CSharpCallLuaPort.Instance.SelectDEntity(entity.m_entityId);
        }
        else
        {
            Logger.LogErrorUnlimited(
                $"{LogName} FingerTap : can not find data : dEntityType({entity.m_dEntityType})");
        }
    }

    private void ClickGround(Vector3 pos)
    {
        if (pos.X * pos.X + pos.Z * pos.Z <= MaxRadiusSqr())
        {
            CSharpCallLuaPort.Instance.ClickGroundPos(pos);
        }
    }
}
