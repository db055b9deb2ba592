using System.Numerics;

namespace FleetClient;

/// <summary>For a device that strikes a place: a finger that is drawn to the field chooses it.</summary>
public abstract class OCSAimedSkillBtn : OCSBaseSkillBtn
{
    protected sealed override STHPointerTypeEnum PointerType => STHPointerTypeEnum.ExplodeImpactRadius;

    protected override float PointerRadius => GetAttribute(AttributeTypeEnum.Device_RangeOfAction);

    /// <summary>How far from the ship a chosen place is marked.</summary>
    protected virtual float MarkLimit => AimLimit;

    protected sealed override Vector3? FindAim() => AimedPlace is { } place ? PullBack(place) : FindOther();

    /// <summary>Where it would strike without a chosen place.</summary>
    protected virtual Vector3? FindOther() => FindTarget();

    protected override void OnRelease() => Fire(AimedPlace);

    protected Vector3 PullBack(Vector3 place) => BattleMathf.PullBack(place, OwnerSP.Position, MarkLimit);

    protected Vector3 FindAhead(float distance) => OwnerSP.Position + OwnerSP.Forward * distance;
}
