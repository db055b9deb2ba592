using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Target indicator of a device: a light or the effect radius at the target, and a line to the ship.</summary>
public sealed class STHPointer : ShipHint
{
    private readonly IndicatorColors colors;
    private readonly Transform? line;
    private readonly Transform? impactMarker;
    private readonly Transform? targetLight;

    public STHPointer(Spaceship ownerSP, Transform? parentTran)
        : base(ownerSP, parentTran, ResDefine.RN_STHPointer)
    {
        colors = new IndicatorColors(RootGO);
        line = RootTran?.Find("line");
        impactMarker = RootTran?.Find("SelectLight_Pre");
        targetLight = RootTran?.Find("LineLight");
        targetLight?.LocalScale = new(100f);
    }

    /// <summary>Target position. Null while the indicator is hidden.</summary>
    public Vector3? Position => IsShow ? RootTran?.Position : null;

    /// <summary>Shows the indicator. Does nothing if it is already visible.</summary>
    /// <param name="explosionRadius">Diameter of the effect, despite the name.</param>
    public void Show(STHPointerTypeEnum type, float explosionRadius)
    {
        if (!SetActive(true))
        {
            return;
        }

        var isImpact = type == STHPointerTypeEnum.ExplodeImpactRadius;
        if (isImpact)
        {
            impactMarker?.LocalScale = new(explosionRadius);
        }

        if (isImpact || type == STHPointerTypeEnum.Target)
        {
            SetPartsVisible(!isImpact, isImpact);
        }
    }

    public void UpdateShow(Vector3 targetPos, bool isShowTargetLight, bool isShowExplosionRadius)
    {
        var offset = OwnerSP.Position - targetPos;
        var yaw = float.RadiansToDegrees(PortableMath.Atan2(offset.X, offset.Z));
        RootTran?.SetPositionAndRotation(targetPos, Maths.Euler(0f, yaw, 0f));
        line?.LocalScale = new Vector3(1f, 1f, offset.Length());
        SetPartsVisible(isShowTargetLight, isShowExplosionRadius);
    }

    public void SetPointerColor(bool isWarning)
    {
        if (IsShow)
        {
            colors.SetWarning(isWarning);
        }
    }

    public void Hide()
    {
        colors.SetWarning(false);
        SetActive(false);
    }

    private void SetPartsVisible(bool isShowTargetLight, bool isShowExplosionRadius)
    {
        targetLight?.Owner.Active = isShowTargetLight;
        impactMarker?.Owner.Active = isShowExplosionRadius;
    }
}
