using FleetEngine;

namespace FleetClient;

/// <summary>
/// The managers of all who fight, of the clock and of the judge: enough for a fight that nobody sees. A manager may need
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

    /// <summary>Ends all who fight. What they are shown with has to be there still.</summary>
    public static void DestroyFighters()
    {
        SPManager.Instance.Destroy();
        DroneManager.Instance.Destroy();
        SkillEntityManager.Instance.Destroy();
        ElementManager.Instance.Destroy();
        BattlePlayerManager.Instance.Destroy();
        EntityManager.Instance.Destroy();
        EntityIdManager.Instance.Destroy();
    }

    /// <summary>Ends the rest, last of all: the pools take back what others give them at their own end.</summary>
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
