namespace FleetClient;

/// <summary>Lends buttons for the devices of several ships.</summary>
public static class OCMSkillBtnFactory
{
    public static OCMBaseSkillBtn GetOCMSkillBtn(
        OperCommandSkillCtrlPanel panel, TacticalLaunchTypeEnum tacticalLaunchType)
    {
        var button = OCMSkillBtnPool.Instance.Get(tacticalLaunchType);
        button.InitFromPool(panel, tacticalLaunchType);
        return button;
    }

    public static void Release(OCMBaseSkillBtn button) => OCMSkillBtnPool.Instance.Release(button);
}
