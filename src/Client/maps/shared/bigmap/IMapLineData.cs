namespace FleetClient;

public interface IMapLineData
{
    /// <summary>Ids of both galaxies, the smaller one first.</summary>
    (int, int) m_key { get; }

    /// <summary>Updates the road's state. Returns true if it has changed.</summary>
    bool CheckState();
}
