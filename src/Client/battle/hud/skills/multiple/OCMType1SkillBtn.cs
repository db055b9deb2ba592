namespace FleetClient;

/// <summary>For main artillery: the ships turn to where they will fire while a finger holds the button.</summary>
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

    /// <summary>The ships show their courses by themselves.</summary>
    protected override void ShowHints()
    {
    }
}
