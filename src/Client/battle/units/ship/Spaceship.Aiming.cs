using System.Numerics;

namespace FleetClient;

// What the player sees while aiming its devices.
public sealed partial class Spaceship
{
    private readonly SkillTriggerHintComp triggerHintComp;

    /// <summary>None while the ship is being built, and once it is destroyed.</summary>
    private SkillTriggerHintComp? AimingHints => IsDestroy ? null : triggerHintComp;

    /// <summary>Shows how far a device reaches, in place of the circle that its weapons reach.</summary>
    public void ShowOrHideSTHRange(bool isShow, float radius)
    {
        // Ships that come and go clear what they don't show, maybe while the player aims with another one.
        if (AimingHints?.Range is { } range && range.IsShow != isShow)
        {
            BattleEvents.ShootRangeShown.Raise(!isShow || radius <= 0);
            range.ShowOrHide(isShow, radius);
        }
    }

    public void SetRangeColor(bool isRed) => AimingHints?.Range.SetRangeColor(isRed);

    public void ShowSTHPointer(STHPointerTypeEnum sthPointerType, float explosionRadius) =>
        AimingHints?.Pointer.Show(sthPointerType, explosionRadius);

    public void HideSTHPointer() => AimingHints?.Pointer.Hide();

    public void UpdateSTHPointer(Vector3 pos, bool isShowTargetLight, bool isShowExplosionRadius) =>
        AimingHints?.Pointer.UpdateShow(pos, isShowTargetLight, isShowExplosionRadius);

    public void STHPointgerColor(bool isRed) => AimingHints?.Pointer.SetPointerColor(isRed);

    /// <summary>Whether the course of its main artillery is shown.</summary>
    public bool IsSTHLineShown => AimingHints?.Line.IsShow == true;

    /// <summary>Shows the course of its main artillery. One without any has no course.</summary>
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

    public void STHLineColor(bool isRed) => AimingHints?.Line.SetLineColor(isRed);

    /// <summary>Hides all of them.</summary>
    public void ClearSTH()
    {
        ShowOrHideSTHRange(false, 0f);
        HideSTHPointer();
        ShowOrHideSTHLine(false);
    }
}
