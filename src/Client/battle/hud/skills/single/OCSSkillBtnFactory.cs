namespace FleetClient;

/// <summary>Gets buttons for the devices of a single ship from the pool and returns them.</summary>
public static class OCSSkillBtnFactory
{
    public static OCSBaseSkillBtn GetOCSSkillBtn(
        OperCommandSkillCtrlPanel panel, TacticalLaunchTypeEnum tacticalLaunchType)
    {
        var button = OCSSkillBtnPool.Instance.Get(tacticalLaunchType);
        button.InitFromPool(panel, tacticalLaunchType);
        return button;
    }

    public static void Release(OCSBaseSkillBtn button) => OCSSkillBtnPool.Instance.Release(button);
}
