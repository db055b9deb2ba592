namespace FleetClient;

/// <summary>
/// A warship in a battle. Its components are private: other code uses them only through this class. After
/// <see cref="Destroy"/> all queries return 0, false or null, and commands do nothing. The ship id identifies the ship
/// class, the entity id this single ship.
/// </summary>
public sealed partial class Spaceship : CombatUnit, OwnDeviceI
{
    /// <summary>Data of the ship as it entered the battle.</summary>
    public SpaceshipRData SpaceshipRData { get; }

    /// <summary>Collision shapes and muzzles of the ship's model.</summary>
    public XPlay.RoleData RoleData => SpaceshipRData.m_roleData;

    /// <summary>True if the player steers this ship by hand.</summary>
    public bool IsFlagship { get; set; }

    /// <summary>True if a mission marks the ship as a target.</summary>
    public bool IsMarked
    {
        get;
        set
        {
            field = value;
            shaderComp?.SetMarked(value);
        }
    }

    /// <summary>True while the player moves the ship before the battle.</summary>
    public bool m_isDrag { get; set; }

    /// <summary>True if another ship is too close to the position to which the player has moved this one.</summary>
    public bool m_isCollisionSP { get; private set; }

    public void SetRootGOName(string name) => RootGO?.Name = name;

    public void Show(bool isShow) => SetActive(isShow);

    public int GetCampId() => IsDestroy ? 0 : SpaceshipRData.m_campId;
}
