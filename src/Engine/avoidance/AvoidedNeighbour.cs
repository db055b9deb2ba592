using System.Numerics;

namespace FleetEngine;

/// <summary>Another agent that is to be avoided, relative to the agent that is choosing its velocity.</summary>
internal readonly struct AvoidedNeighbour
{
    public AvoidedNeighbour(AvoidanceAgent agent, AvoidanceAgent other)
    {
        (Way, Course, GivesWay) = (other.Place - agent.Place, other.Course, other.Avoids(agent));
        Distance = agent.Radius + other.Radius;
        IsOverlapping = Way.Length() < agent.BodyRadius + other.BodyRadius;
    }

    /// <summary>Vector from the agent to the other one.</summary>
    public Vector2 Way { get; }

    public Vector2 Course { get; }

    public bool GivesWay { get; }

    /// <summary>Distance between the centres at which the agents collide.</summary>
    public float Distance { get; }

    /// <summary>True if the agents' bodies overlap.</summary>
    public bool IsOverlapping { get; }
}
