using System.Numerics;

namespace FleetClient;

/// <summary>Button for a device with a target position. Dragging from the button to the battlefield sets it.</summary>
public abstract class OCSAimedSkillBtn : OCSBaseSkillBtn
{
    protected sealed override STHPointerTypeEnum PointerType => STHPointerTypeEnum.ExplodeImpactRadius;

    protected override float PointerRadius => GetAttribute(AttributeTypeEnum.Device_RangeOfAction);

    /// <summary>Maximum distance from the ship at which the target indicator is drawn.</summary>
    protected virtual float MarkLimit => AimLimit;

    protected sealed override Vector3? FindAim() => AimedPlace is { } place ? PullBack(place) : FindOther();

    /// <summary>Target position if the player has chosen none, or null.</summary>
    protected virtual Vector3? FindOther() => FindTarget();

    protected override void OnRelease() => Fire(AimedPlace);

    protected Vector3 PullBack(Vector3 place) => BattleMathf.PullBack(place, OwnerSP.Position, MarkLimit);

    protected Vector3 FindAhead(float distance) => OwnerSP.Position + OwnerSP.Forward * distance;
}
