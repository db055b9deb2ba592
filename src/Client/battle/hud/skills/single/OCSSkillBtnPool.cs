/*
 * Chooses the single-ship button class for a launch type, so that OCSSkillBtnFactory can serve
 * callers that know only the type.
 */
namespace FleetClient;

/// <summary>Object pool of device buttons for a single ship.</summary>
public sealed class OCSSkillBtnPool : SkillBtnPool<OCSSkillBtnPool, OCSBaseSkillBtn>
{
    /// <summary>
    /// Launch types without their own case get the button that fires at the current target.
    /// </summary>
    protected override OCSBaseSkillBtn CreateCB(TacticalLaunchTypeEnum tacticalLaunchType) => tacticalLaunchType switch
    {
        TacticalLaunchTypeEnum.T_1 => new OCSType1SkillBtn(),
        TacticalLaunchTypeEnum.T_21 => new OCSType21SkillBtn(),
        TacticalLaunchTypeEnum.T_30 => new OCSType30SkillBtn(),
        TacticalLaunchTypeEnum.T_33 => new OCSType33SkillBtn(),
        TacticalLaunchTypeEnum.T_35 => new OCSType35SkillBtn(),
        TacticalLaunchTypeEnum.T_36 => new OCSType36SkillBtn(),
        _ => new OCSNormalSkillBtn(),
    };
}
