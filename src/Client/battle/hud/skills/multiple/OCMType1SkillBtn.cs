namespace FleetClient;

/// <summary>Button for main artillery. While it is held, the ships turn to their firing direction.</summary>
public sealed class OCMType1SkillBtn : OCMBaseSkillBtn
{
    protected override void PointerDownCB()
    {
        if (IsShowCSBtn)
        {
            SPSelectManager.Instance.ImmobileLookAtMSByDST(DeviceSubType, isShow: true);
        }
    }

    protected override void OnCancel() =>
        SPSelectManager.Instance.ImmobileLookAtMSByDST(DeviceSubType, isShow: false);

    /// <summary>Does nothing: the ships show their firing line themselves.</summary>
    protected override void ShowHints()
    {
    }
}
