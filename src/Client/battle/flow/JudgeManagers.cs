using FleetEngine;

namespace FleetClient;

/// <summary>
/// Managers for units, clock and hit calculation. Sufficient for a headless battle. The order matters, as a manager may use
/// those above it.
/// </summary>
public static class JudgeManagers
{
    public static void Init(Transform? root)
    {
        ObjectPoolManager.Instance.Init(root, isRecycle: true);
        EntityIdManager.Instance.Init();
        BattleTimeManager.Instance.Init();
        ProcessorManager.Instance.Init(root);
        LocalServerManager.Instance.Init(root);
        RVOManager.Instance.Init(root);
        BattlePlayerManager.Instance.Init();
        EntityManager.Instance.Init(root);
        SPManager.Instance.Init(root);
        DroneManager.Instance.Init(root);
        SkillEntityManager.Instance.Init(root);
        ElementManager.Instance.Init(root);
        Fights.StatisticsManager.Instance.Init();
    }

    /// <summary>Destroys all units. Call this before the managers of their visuals are destroyed.</summary>
    public static void DestroyUnits()
    {
        SPManager.Instance.Destroy();
        DroneManager.Instance.Destroy();
        SkillEntityManager.Instance.Destroy();
        ElementManager.Instance.Destroy();
        BattlePlayerManager.Instance.Destroy();
        EntityManager.Instance.Destroy();
        EntityIdManager.Instance.Destroy();
    }

    /// <summary>
    /// Destroys the remaining managers. Call this last: other managers return their objects to the pools when they are
    /// destroyed.
    /// </summary>
    public static void Destroy()
    {
        LocalServerManager.Instance.Destroy();
        ProcessorManager.Instance.Destroy();
        RVOManager.Instance.Destroy();
        Fights.StatisticsManager.Instance.Destroy();
        ObjectPoolManager.Instance.Destroy();
        BattleTimeManager.Instance.Destroy();
    }
}
