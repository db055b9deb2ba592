using PB;

namespace FleetClient;

/// <summary>A shot that has touched something.</summary>
/// <param name="Attacker">A ship, drone or satellite.</param>
/// <param name="Device">What it has fired with.</param>
/// <param name="Ship">The attacker as the judge has it when it is a ship: only ships add rates of their own.</param>
/// <param name="Request">What the client has seen of it.</param>
internal readonly record struct Strike(
    CombatUnit Attacker, BaseDevice Device, LSMSpaceship? Ship, HitTargetRequest Request)
{
    public DeviceRData Weapon => Device.m_deviceRData;

    public SkillTypeEnum SkillType => Weapon.m_deviceSkillRenderRData?.m_skillType ?? SkillTypeEnum.None;

    /// <summary>None for a shot whose attacker or device has gone, and for devices that only hold things off.</summary>
    public static Strike? Find(HitTargetRequest request) =>
        EntityManager.Instance.Get(request.atkShipId) is CombatUnit attacker
        && attacker.EntityMainType is EntityType.Orv_Spaceship or EntityType.Orv_Drone or EntityType.Orv_Satellite
        && LocalServerManager.Instance.FindWeapon(request.skillId) is { } device
        && device.m_parentEI == attacker.EntityId && device.m_deviceRData.m_skillEntityType != EntityType.Orv_ForceField
            ? new Strike(attacker, device, LocalServerManager.Instance.GetShip(attacker.EntityId), request) : null;
}
