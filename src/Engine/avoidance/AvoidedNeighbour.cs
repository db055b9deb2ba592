using System.Numerics;

namespace FleetEngine;

/// <summary>What an agent knows of another that it avoids, while it compares courses.</summary>
internal readonly struct AvoidedNeighbour
{
    public AvoidedNeighbour(AvoidanceAgent agent, AvoidanceAgent other)
    {
        (Way, Course, GivesWay) = (other.Place - agent.Place, other.Course, other.Avoids(agent));
        var distance = agent.Radius + other.Radius;
        Gap = Way.LengthSquared() - distance * distance;
    }

    /// <summary>From the agent to the other.</summary>
    public Vector2 Way { get; }

    public Vector2 Course { get; }

    public bool GivesWay { get; }

    /// <summary>By how much the squared way is longer than when both touch.</summary>
    public float Gap { get; }
}
