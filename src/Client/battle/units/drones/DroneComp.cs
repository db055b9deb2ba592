namespace FleetClient;

/// <summary>
/// The drones that a ship holds for itself. Those of the battle world aren't among them: they end with the world's own
/// ways, or with the battle.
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
