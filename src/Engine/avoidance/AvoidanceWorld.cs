using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Simulates collision avoidance. Each agent gets the velocity that is closest to its wanted one and avoids collisions.
/// All agents choose at the same time from the same state, so the result is deterministic and doesn't depend on their
/// order.
/// </summary>
public sealed class AvoidanceWorld
{
    /// <summary>Maximum number of steps per call. After a long frame, further steps are skipped.</summary>
    private const int MaxStepsPerCall = 4;

    private readonly List<AvoidanceAgent> agents = [];
    private readonly List<Vector3> newVelocities = [];
    private readonly List<AvoidedNeighbour> neighbours = [];
    private float pendingSteps;

    public float StepsPerSecond { get; set; } = 20f;

    /// <summary>
    /// Preference for passing others on one side, so that two agents don't dodge in the same direction. 0 for none.
    /// </summary>
    public float SideBias { get; set; } = 0.2f;

    public IReadOnlyList<AvoidanceAgent> Agents => agents;

    public void Add(AvoidanceAgent agent) => agents.Add(agent);

    public void Remove(AvoidanceAgent agent) => agents.Remove(agent);

    /// <summary>Advances the simulation by a number of seconds, in fixed steps.</summary>
    public void Advance(float seconds)
    {
        pendingSteps += seconds * StepsPerSecond;
        for (var remaining = Math.Min((int)pendingSteps, MaxStepsPerCall); remaining > 0; remaining--)
        {
            Step();
        }

        pendingSteps -= MathF.Floor(pendingSteps);
    }

    private void Step()
    {
        newVelocities.Clear();
        foreach (var agent in agents)
        {
            FindNeighbours(agent);
            newVelocities.Add(new VelocitySearch(agent, CollectionsMarshal.AsSpan(neighbours), SideBias).FindBest());
        }

        for (var i = 0; i < agents.Count; i++)
        {
            agents[i].Velocity = newVelocities[i];
        }
    }

    private void FindNeighbours(AvoidanceAgent agent)
    {
        neighbours.Clear();
        foreach (var other in agents)
        {
            if (other != agent && agent.Avoids(other))
            {
                neighbours.Add(new AvoidedNeighbour(agent, other));
            }
        }
    }
}
