using PB;

namespace FleetClient;

/// <summary>A projectile's hit on a target.</summary>
/// <param name="Device">Device that fired it: a weapon of a ship, drone or satellite.</param>
/// <param name="Ship">
/// The attacker's data in the judge. Null for attackers that aren't ships, as only ships have rates of their own.
/// </param>
/// <param name="Request">The hit as reported by the client.</param>
internal readonly record struct Strike(BaseDevice Device, LSMSpaceship? Ship, HitTargetRequest Request)
{
    public DeviceRData Weapon => Device.m_deviceRData;

    public SkillTypeEnum SkillType => Weapon.m_deviceSkillRenderRData?.m_skillType ?? SkillTypeEnum.None;
}
