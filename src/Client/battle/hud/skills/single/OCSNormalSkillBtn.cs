using System.Numerics;

namespace FleetClient;

/// <summary>
/// Button for a device that attacks the ship's current target. A long press shows whether the target is in range.
/// </summary>
public sealed class OCSNormalSkillBtn : OCSBaseSkillBtn
{
    protected override Vector3? GetAimPosition() => GetTargetPosition();

    /// <summary>Does nothing: target indicators keep their colour.</summary>
    protected override void ColorHints(bool isWarning)
    {
    }
}
