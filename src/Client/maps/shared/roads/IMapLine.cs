namespace FleetClient;

/// <summary>Visible line of a road on a big map.</summary>
public interface IMapLine
{
    /// <summary>Updates the line to show whether the road is open.</summary>
    void CheckState();

    /// <summary>Draws the road up to a fraction of its length.</summary>
    /// <param name="fromGalaxyId">Galaxy at which the line starts.</param>
    /// <param name="fraction">Fraction from 0 to 1.</param>
    void UpdateAnimValue(int fromGalaxyId, float fraction);
}
