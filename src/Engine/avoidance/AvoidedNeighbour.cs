using System.Numerics;

namespace FleetEngine;

/// <summary>What an agent knows of another that it avoids, while it compares courses.</summary>
internal readonly struct AvoidedNeighbour
{
    public AvoidedNeighbour(AvoidanceAgent agent, AvoidanceAgent other)
    {
        (Way, Course, GivesWay) = (other.Place - agent.Place, other.Course, other.Avoids(agent));
        Distance = agent.Radius + other.Radius;
        IsTouched = Way.Length() < agent.BodyRadius + other.BodyRadius;
    }

    /// <summary>From the agent to the other.</summary>
    public Vector2 Way { get; }

    public Vector2 Course { get; }

    public bool GivesWay { get; }

    /// <summary>How long the way is when both touch.</summary>
    public float Distance { get; }

    /// <summary>Their bodies touch.</summary>
    public bool IsTouched { get; }
}
