namespace FleetClient;

/// <summary>
/// Assigns different orbit radii to the attackers of a ship. Each gets its preferred radius; if that is taken, a smaller
/// one.
/// </summary>
public sealed class AssignOrbitComp
{
    private const float OrbitStep = 50f;
    private const float LeastOrbit = 100f;

    private readonly Spaceship ownerSP;

    /// <summary>Preferred radius by entity id of the attacker. The enumeration order matters for the result.</summary>
    private readonly Dictionary<int, float> normalOrbitDic = new(8);
    private readonly HashSet<float> moveAroundRadiusDic = new(8);

    public AssignOrbitComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        BattleEvents.TargetChanged.Listen(OnTargetChange);
    }

    public bool IsContainOrbit(int spEI) => normalOrbitDic.ContainsKey(spEI);

    public void AddOrbit(int spEI)
    {
        if (EntityManager.Instance.Get(spEI) is Spaceship attacker)
        {
            normalOrbitDic[spEI] = attacker.GetNormalMoveAroundRadius();
        }
    }

    public void RemoveOrbit(int spEI) => normalOrbitDic.Remove(spEI);

    public void SetSPOrbit(int spEI, float moveAroundRadius)
    {
        if (EntityManager.Instance.Get(spEI) is Spaceship attacker)
        {
            attacker.SetActualMoveAroundRadius(moveAroundRadius);
            BattleEvents.OrbitChanged.Raise(spEI);
        }
    }

    public void Destroy()
    {
        BattleEvents.TargetChanged.Listen(OnTargetChange, isAdd: false);
        normalOrbitDic.Clear();
    }

    private void OnTargetChange(int hostSPEI, int oldTargetSPEI, int newTargetSPEI)
    {
        if (oldTargetSPEI == ownerSP.EntityId && IsContainOrbit(hostSPEI))
        {
            RemoveOrbit(hostSPEI);
        }
        else if (newTargetSPEI == ownerSP.EntityId && !IsContainOrbit(hostSPEI))
        {
            AddOrbit(hostSPEI);
        }
        else
        {
            return;
        }

        AssignOrbits();
    }

    private void AssignOrbits()
    {
        foreach (var attacker in normalOrbitDic.Keys)
        {
            if (EntityManager.Instance.Get(attacker) is not Spaceship ship || !ship.IsExist())
            {
                normalOrbitDic.Remove(attacker); // destroyed ships never change their target
            }
        }

        moveAroundRadiusDic.Clear();
        var radius = 0f;
        foreach (var (attacker, preferred) in normalOrbitDic)
        {
            radius = moveAroundRadiusDic.Add(preferred) ? preferred : MathF.Max(radius - OrbitStep, LeastOrbit);
            SetSPOrbit(attacker, radius);
        }
    }
}
