namespace FleetClient;

/// <summary>A road as it is drawn on a big map.</summary>
public interface IMapLine
{
    /// <summary>Shows whether the road is open.</summary>
    void CheckState();

    /// <summary>Draws a part of the road.</summary>
    /// <param name="fromGalaxyId">The end to begin at.</param>
    /// <param name="share">0 to 1, which is all of it.</param>
    void UpdateAnimValue(int fromGalaxyId, float share);
}
