using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Target indicator of a device: a light or the effect radius at the target, and a line to the ship.</summary>
public sealed class STHPointer : ShipHint
{
    private readonly HintPaint paint;
    private readonly Transform? line;
    private readonly Transform? impactMark;
    private readonly Transform? targetLight;

    public STHPointer(Spaceship ownerSP, Transform? parentTran)
        : base(ownerSP, parentTran, ResDefine.RN_STHPointer)
    {
        paint = new HintPaint(RootGO);
        line = RootTran?.Find("line");
        impactMark = RootTran?.Find("SelectLight_Pre");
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
            impactMark?.LocalScale = new(explosionRadius);
        }

        if (isImpact || type == STHPointerTypeEnum.Target)
        {
            ShowParts(!isImpact, isImpact);
        }
    }

    public void UpdateShow(Vector3 targetPos, bool isShowTargetLight, bool isShowExplosionRadius)
    {
        var way = OwnerSP.Position - targetPos;
        var yaw = float.RadiansToDegrees(PortableMath.Atan2(way.X, way.Z));
        RootTran?.SetPositionAndRotation(targetPos, Maths.Euler(0f, yaw, 0f));
        line?.LocalScale = new Vector3(1f, 1f, way.Length());
        ShowParts(isShowTargetLight, isShowExplosionRadius);
    }

    public void SetPointerColor(bool isRed)
    {
        if (IsShow)
        {
            paint.SetRed(isRed);
        }
    }

    public void Hide()
    {
        paint.SetRed(false);
        SetActive(false);
    }

    private void ShowParts(bool isShowTargetLight, bool isShowExplosionRadius)
    {
        targetLight?.Owner.Active = isShowTargetLight;
        impactMark?.Owner.Active = isShowExplosionRadius;
    }
}
