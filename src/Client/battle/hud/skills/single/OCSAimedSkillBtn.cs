using System.Numerics;

namespace FleetClient;

/// <summary>Button for a device with a target position. Dragging from the button to the battlefield sets it.</summary>
public abstract class OCSAimedSkillBtn : OCSBaseSkillBtn
{
    protected sealed override STHPointerTypeEnum PointerType => STHPointerTypeEnum.ExplodeImpactRadius;

    protected override float PointerRadius => GetAttribute(AttributeTypeEnum.Device_RangeOfAction);

    /// <summary>Maximum distance from the ship at which the target indicator is drawn.</summary>
    protected virtual float MaxMarkerDistance => MaxAimDistance;

    protected sealed override Vector3? GetAimPosition() =>
        AimedPosition is { } position ? LimitToRange(position) : GetDefaultAimPosition();

    /// <summary>Target position if the player has chosen none, or null.</summary>
    protected virtual Vector3? GetDefaultAimPosition() => GetTargetPosition();

    protected override void OnRelease() => Fire(AimedPosition);

    /// <summary>Explains a tap that can't use the device, because it needs a target position.</summary>
    protected void AskForPosition(string shipMessage)
    {
        ShowShipMessage(shipMessage);
        ShowDragHint();
    }

    protected Vector3 LimitToRange(Vector3 position) => BattleMathf.LimitDistance(position, OwnerSP.Position, MaxMarkerDistance);

    protected Vector3 GetPositionAhead(float distance) => OwnerSP.Position + OwnerSP.Forward * distance;
}
