namespace FleetClient;

/// <summary>For devices that strike a place: a finger that is drawn to the field chooses it for all of them.</summary>
public abstract class OCMAimedSkillBtn : OCMBaseSkillBtn
{
    /// <summary>What tells how far around their aim the devices work.</summary>
    protected virtual AttributeTypeEnum RadiusAttribute => AttributeTypeEnum.Device_RangeOfAction;

    /// <summary>Whether a light shows that they are aimed at somebody.</summary>
    protected virtual bool IsTargetLit => true;

    protected override void ShowHints()
    {
        base.ShowHints();
        ShowPointers();
    }

    protected void ShowPointers() => SPSelectManager.Instance.MultipleShowSTHPointer(
        DeviceSubType, STHPointerTypeEnum.ExplodeImpactRadius, RadiusAttribute);

    protected override void Aim()
    {
        var place = AimedPlace;
        SPSelectManager.Instance.MultipleUpdateSTHPointer(
            DeviceSubType, place.HasValue, place.GetValueOrDefault(), IsTargetLit);
        if (IsLongPress && IsEnterCancelSkillBtn)
        {
            ColorHints(isRed: true); // the cancel button lies over the field, and places in reach aren't red
        }
    }

    protected override void OnRelease() => Fire(AimedPlace);
}
