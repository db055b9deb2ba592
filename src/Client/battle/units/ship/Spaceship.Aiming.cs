using System.Numerics;

namespace FleetClient;

// Aiming indicators (STH, "skill trigger hints") that are visible while the player aims a device of the ship.
public sealed partial class Spaceship
{
    private readonly SkillTriggerHintComp triggerHintComp;

    /// <summary>Aiming indicators of the ship. Null during construction and after <see cref="Destroy"/>.</summary>
    private SkillTriggerHintComp? AimingHints => IsDestroy ? null : triggerHintComp;

    /// <summary>Shows or hides the range circle of a device. It replaces the range circle of the ship's weapons.</summary>
    public void ShowOrHideSTHRange(bool isShow, float radius)
    {
        // Raise the event only on a change, because it affects all ships: ships that enter or leave the battle also hide
        // their range, maybe while the player aims with another one.
        if (AimingHints?.Range is { } range && range.IsShow != isShow)
        {
            BattleEvents.ShootRangeVisibilityChanged.Raise(!isShow || radius <= 0);
            range.ShowOrHide(isShow, radius);
        }
    }

    public void SetRangeColor(bool isWarning) => AimingHints?.Range.SetRangeColor(isWarning);

    public void ShowSTHPointer(STHPointerTypeEnum sthPointerType, float explosionRadius) =>
        AimingHints?.Pointer.Show(sthPointerType, explosionRadius);

    public void HideSTHPointer() => AimingHints?.Pointer.Hide();

    public void UpdateSTHPointer(Vector3 pos, bool isShowTargetLight, bool isShowExplosionRadius) =>
        AimingHints?.Pointer.UpdateShow(pos, isShowTargetLight, isShowExplosionRadius);

    public void STHPointgerColor(bool isWarning) => AimingHints?.Pointer.SetPointerColor(isWarning);

    /// <summary>True while the firing line of the main artillery is shown.</summary>
    public bool IsSTHLineShown => AimingHints?.Line.IsShow == true;

    /// <summary>
    /// Position at which the player aims a device of the ship, or the target of its main artillery while that is aimed and
    /// fires. Null if there is none.
    /// </summary>
    public Vector3? AimedPosition => AimingHints?.Pointer.Position
        ?? (IsSTHLineShown || IsShootingMainArtillery ? GetTargetSP()?.Position : null);

    /// <summary>Shows or hides the firing line of the main artillery. A ship without main artillery has none.</summary>
    public void ShowOrHideSTHLine(bool isShow)
    {
        if (!isShow)
        {
            AimingHints?.Line.ShowOrHide(false, 0f);
        }
        else if (GetByDeviceSubType(DeviceSubTypeEnum.TacticalMainArtillery) is { } artillery)
        {
            AimingHints?.Line.ShowOrHide(true, artillery.GetAttribute(AttributeTypeEnum.Device_LifeTDistance));
        }
    }

    public void STHLineColor(bool isWarning) => AimingHints?.Line.SetLineColor(isWarning);

    /// <summary>Hides all aiming indicators.</summary>
    public void ClearSTH()
    {
        ShowOrHideSTHRange(false, 0f);
        HideSTHPointer();
        ShowOrHideSTHLine(false);
    }
}
