using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Finds for each agent the velocity that comes nearest to what it wants without leading into others. All agents choose
/// at once, from where the others were, so their order doesn't matter and equal starts give equal ways.
/// </summary>
public sealed class AvoidanceWorld
{
    /// <summary>After a long frame the past is not caught up on.</summary>
    private const int MostStepsAtOnce = 4;

    private readonly List<AvoidanceAgent> agents = [];
    private readonly List<Vector3> chosen = [];
    private readonly List<AvoidedNeighbour> neighbours = [];
    private float due;

    public float StepsPerSecond { get; set; } = 20f;

    /// <summary>How much rather agents pass on one side than on the other, so that two don't dodge the same way.</summary>
    public float SideBias { get; set; } = 0.2f;

    public IReadOnlyList<AvoidanceAgent> Agents => agents;

    public void Add(AvoidanceAgent agent) => agents.Add(agent);

    public void Remove(AvoidanceAgent agent) => agents.Remove(agent);

    /// <summary>Runs the steps that are due after this time.</summary>
    public void Advance(float seconds)
    {
        due += seconds * StepsPerSecond;
        for (var left = Math.Min((int)due, MostStepsAtOnce); left > 0; left--)
        {
            Step();
        }

        due -= MathF.Floor(due);
    }

    private void Step()
    {
        chosen.Clear();
        foreach (var agent in agents)
        {
            FindNeighbours(agent);
            chosen.Add(new CourseSearch(agent, CollectionsMarshal.AsSpan(neighbours), SideBias).Find());
        }

        for (var i = 0; i < agents.Count; i++)
        {
            agents[i].Velocity = chosen[i];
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
