using FleetEngine;

namespace FleetClient;

/// <summary>
/// Base class of the control schemes for the battlefield. The mouse wheel zooms in all of them: forward zooms in.
/// </summary>
public abstract partial class BaseBattleOper
{
    private const float WheelRest = 0.001f;
    private const float ZoomPerAxis = 500f;

    private bool isWheelTurning;

    /// <summary>Handles touch input. Called once a frame with all fingers.</summary>
    public virtual void Update(IReadOnlyList<Finger> fingers)
    {
        if (!BattleRDataManager.Instance.IsInBattleType(PB.FightType.DeviceShow))
        {
            UpdateMouse();
        }
    }

    public virtual void OnFingerTap(Finger finger)
    {
    }

    public virtual void Destroy()
    {
    }

    private void UpdateMouse()
    {
        var turned = Input.GetAxis(Input.WheelAxis);
        if (MathF.Abs(turned) > WheelRest)
        {
            isWheelTurning = true;
            BattleCameraManager.Instance.UpdateTouchValue(-turned * ZoomPerAxis, 0);
        }
        else if (isWheelTurning)
        {
            isWheelTurning = false;
            BattleCameraManager.Instance.SetIsZoomRun(false);
        }
    }
}
