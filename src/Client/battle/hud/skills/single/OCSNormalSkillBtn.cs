using System.Numerics;

namespace FleetClient;

/// <summary>For a device that strikes the ship's target: a hold shows whether it reaches it.</summary>
public sealed class OCSNormalSkillBtn : OCSBaseSkillBtn
{
    protected override Vector3? FindAim() => FindTarget();

    /// <summary>A target stays as it is, whatever the finger does.</summary>
    protected override void ColorHints(bool isRed)
    {
    }
}
