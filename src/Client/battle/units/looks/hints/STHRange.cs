using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Ring that shows the range of a device.</summary>
public sealed class STHRange : ShipHint
{
    private readonly IndicatorColors colors;

    public STHRange(Spaceship ownerSP, Transform? parentTran)
        : base(ownerSP, parentTran, ResDefine.RN_AttackRange) => colors = new IndicatorColors(RootGO);

    /// <summary>Shows or hides the ring. A visible ring keeps its size.</summary>
    public void ShowOrHide(bool isShow, float radius)
    {
        if (SetActive(isShow))
        {
            colors.SetWarning(false);
            RootTran?.LocalScale = new(2f * radius);
        }
    }

    public void SetRangeColor(bool isWarning)
    {
        if (IsShow)
        {
            colors.SetWarning(isWarning);
        }
    }

    public void Update(Vector3 position) => RootTran?.Position = position;
}
