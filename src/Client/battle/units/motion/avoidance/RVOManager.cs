/*
 * Keeps one avoidance world for the ships' agents and advances it once per Update. Each
 * RVOControllerComp registers itself and its agent through Add and leaves through Remove. Init has
 * to run before that, because it replaces the world and agents added earlier would stay in the old
 * one.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Local avoidance between all ships of a battle.</summary>
public sealed class RVOManager : BaseManager<RVOManager>
{
    private const float StepsPerSecond = 20f;
    private const float SideBias = 0.2f;

    private readonly List<RVOControllerComp> controllers = [];
    private AvoidanceWorld simulator = new();

    public void Init(Transform? parentTran)
    {
        if (m_isInit)
        {
            return;
        }

        CreateRootGO(nameof(RVOManager), parentTran);
        simulator = new AvoidanceWorld { StepsPerSecond = StepsPerSecond, SideBias = SideBias };
        // The mask has just the layer's own bit, so avoidance spheres meet only each other.
        Physics.SetCollisionMask(Define.LayerIntAvoidCollider, 1 << Define.LayerIntAvoidCollider);
        m_isInit = true;
    }

    /// <summary>Calculates how the ships avoid each other. Call this before the ships move, as they use the results.</summary>
    public override void Update()
    {
        if (!m_isInit)
        {
            return;
        }

        // All agents are refreshed before the step, so that none is steered by another's position
        // from the previous frame.
        foreach (var controller in controllers)
        {
            controller.UpdateAgent();
        }

        simulator.Advance(BattleTimeManager.Instance.m_deltaTime);
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            controllers.Clear();
            simulator = new AvoidanceWorld();
            DestroyRootGO();
            m_isInit = false;
        }
    }

    internal void Add(RVOControllerComp controller, AvoidanceAgent agent)
    {
        controllers.Add(controller);
        simulator.Add(agent);
    }

    internal void Remove(RVOControllerComp controller, AvoidanceAgent agent)
    {
        controllers.Remove(controller);
        simulator.Remove(agent);
    }
}
