namespace FleetClient;

/// <summary>
/// Drones that a ship manages itself. Doesn't contain those of the battle world, which are removed there or at the end of
/// the battle.
/// </summary>
public sealed class DroneComp(Spaceship ownerSP, IReadOnlyList<DroneRData> droneRDatas)
{
    private readonly List<Drone> drones = [];

    public Spaceship? m_ownerSP { get; private set; } = ownerSP;

    public IReadOnlyList<DroneRData> m_droneRDatas { get; private set; } = droneRDatas;

    public void Stop() => drones.ForEach(static drone => drone.Stop());

    public void Destroy()
    {
        drones.ForEach(static drone => drone.Destroy());
        drones.Clear();
        (m_ownerSP, m_droneRDatas) = (null, []);
    }
}
