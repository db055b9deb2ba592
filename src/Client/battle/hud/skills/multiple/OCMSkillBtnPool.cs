/*
 * Chooses the button class for a launch type, so that OCMSkillBtnFactory can serve callers that
 * know only the type.
 */
namespace FleetClient;

/// <summary>Object pool of device buttons for several ships.</summary>
public sealed class OCMSkillBtnPool : SkillBtnPool<OCMSkillBtnPool, OCMBaseSkillBtn>
{
    /// <summary>
    /// Launch types without their own case get the button that fires at current targets.
    /// </summary>
    protected override OCMBaseSkillBtn CreateCB(TacticalLaunchTypeEnum tacticalLaunchType) => tacticalLaunchType switch
    {
        TacticalLaunchTypeEnum.T_1 => new OCMType1SkillBtn(),
        TacticalLaunchTypeEnum.T_21 => new OCMType21SkillBtn(),
        TacticalLaunchTypeEnum.T_30 => new OCMType30SkillBtn(),
        TacticalLaunchTypeEnum.T_33 => new OCMType33SkillBtn(),
        TacticalLaunchTypeEnum.T_35 => new OCMType35SkillBtn(),
        TacticalLaunchTypeEnum.T_36 => new OCMType36SkillBtn(),
        _ => new OCMNormalSkillBtn(),
    };
}
