using FleetEngine;

namespace FleetClient;

/// <summary>Firing line of the main artillery, starting at the ship's bow.</summary>
public sealed class STHLine : ShipHint
{
    private readonly HintPaint paint;
    private TacticalMuzzle? tacticalMuzzle;

    public STHLine(Spaceship ownerSP, Transform? parentTran)
        : base(ownerSP, parentTran, ResDefine.RN_STHLineMine) => paint = new HintPaint(RootGO);

    /// <summary>Shows or hides the line. A visible line keeps its length.</summary>
    public void ShowOrHide(bool isShow, float radius)
    {
        if (!SetActive(isShow))
        {
            return;
        }

        paint.SetRed(false);
        RootTran?.LocalScale = new(radius);
        tacticalMuzzle = null;
        UpdateForward();
    }

    public void UpdateForward()
    {
        if (IsShow && (tacticalMuzzle ??= OwnerSP.GetTMByFourDirType(FourDirTypeEnum.Forward)) is { } muzzle)
        {
            RootTran?.SetPositionAndRotation(muzzle.Position, Maths.LookRotation(OwnerSP.Forward));
        }
    }

    public void SetLineColor(bool isRed)
    {
        if (IsShow)
        {
            paint.SetRed(isRed);
        }
    }
}
