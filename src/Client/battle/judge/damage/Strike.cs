using PB;

namespace FleetClient;

/// <summary>A shot that has touched something.</summary>
/// <param name="Device">What has fired it: a weapon of a ship, drone or satellite.</param>
/// <param name="Ship">The attacker as the judge has it when it is a ship: only ships add rates of their own.</param>
/// <param name="Request">What the client has seen of it.</param>
internal readonly record struct Strike(BaseDevice Device, LSMSpaceship? Ship, HitTargetRequest Request)
{
    public DeviceRData Weapon => Device.m_deviceRData;

    public SkillTypeEnum SkillType => Weapon.m_deviceSkillRenderRData?.m_skillType ?? SkillTypeEnum.None;
}
