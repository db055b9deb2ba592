namespace FleetClient;

/// <summary>Gets buttons for the devices of several ships from the pool and returns them.</summary>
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
