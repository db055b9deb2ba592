namespace FleetClient;

/// <summary>
/// A warship on the field, and the only door to it: what it is made of is reached through here alone. A destroyed one
/// answers 0, false or nothing and takes no orders. Its ship id names its class, its entity id this one ship.
/// </summary>
public sealed partial class Spaceship : CombatUnit, OwnDeviceI
{
    /// <summary>What it was when it entered the battle.</summary>
    public SpaceshipRData SpaceshipRData { get; }

    /// <summary>What of it can be hit and where it fires from.</summary>
    public XPlay.RoleData RoleData => SpaceshipRData.m_roleData;

    /// <summary>The player steers it by hand.</summary>
    public bool IsFlagship { get; set; }

    /// <summary>The player is moving it before the battle.</summary>
    public bool m_isDrag { get; set; }

    /// <summary>It can't stand where the player has moved it, as another ship does.</summary>
    public bool m_isCollisionSP { get; private set; }

    public void SetRootGOName(string name) => RootGO?.Name = name;

    public void Show(bool isShow) => SetActive(isShow);

    public int GetCampId() => IsDestroy ? 0 : SpaceshipRData.m_campId;
}
