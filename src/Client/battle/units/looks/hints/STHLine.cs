using FleetEngine;

namespace FleetClient;

/// <summary>Firing line of the main artillery, starting at the ship's bow.</summary>
public sealed class STHLine : ShipHint
{
    private readonly IndicatorColors colors;
    private TacticalMuzzle? bowMuzzle;

    public STHLine(Spaceship ownerSP, Transform? parentTran)
        : base(ownerSP, parentTran, ResDefine.RN_STHLineMine) => colors = new IndicatorColors(RootGO);

    /// <summary>Shows or hides the line. A visible line keeps its length.</summary>
    public void ShowOrHide(bool isShow, float radius)
    {
        if (!SetActive(isShow))
        {
            return;
        }

        colors.SetWarning(false);
        RootTran?.LocalScale = new(radius);
        bowMuzzle = null;
        UpdateForward();
    }

    public void UpdateForward()
    {
        if (IsShow && (bowMuzzle ??= OwnerSP.GetTMByFourDirType(FourDirTypeEnum.Forward)) is { } muzzle)
        {
            RootTran?.SetPositionAndRotation(muzzle.Position, Maths.LookRotation(OwnerSP.Forward));
        }
    }

    public void SetLineColor(bool isWarning)
    {
        if (IsShow)
        {
            colors.SetWarning(isWarning);
        }
    }
}
