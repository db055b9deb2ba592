/*
 * Records the ships that target the owner with their preferred orbit radius and hands out the
 * actual radii. A TargetChanged event that adds or removes an attacker makes AssignOrbits go
 * through all of them again, so a radius given up by one can pass to another. Destroy ends the
 * subscription.
 */
namespace FleetClient;

/// <summary>
/// Assigns different orbit radii to the attackers of a ship. Each gets its preferred radius; if that is taken, a smaller
/// one.
/// </summary>
public sealed class AssignOrbitComp
{
    private const float OrbitStep = 50f;
    private const float MinOrbitRadius = 100f;

    private readonly Spaceship ownerSP;

    /// <summary>Preferred radius by entity id of the attacker. The enumeration order matters for the result.</summary>
    private readonly Dictionary<int, float> preferredRadii = new(8);
    private readonly HashSet<float> usedRadii = new(8);

    public AssignOrbitComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        BattleEvents.TargetChanged.Listen(OnTargetChange);
    }

    public bool IsContainOrbit(int shipId) => preferredRadii.ContainsKey(shipId);

    public void AddOrbit(int shipId)
    {
        if (EntityManager.Instance.Get(shipId) is Spaceship attacker)
        {
            // The preferred radius is read once here and stays the same until the ship is added
            // again. Ids without a ship are ignored.
            preferredRadii[shipId] = attacker.GetNormalMoveAroundRadius();
        }
    }

    public void RemoveOrbit(int shipId) => preferredRadii.Remove(shipId);

    public void SetSPOrbit(int shipId, float moveAroundRadius)
    {
        if (EntityManager.Instance.Get(shipId) is Spaceship attacker)
        {
            attacker.SetActualMoveAroundRadius(moveAroundRadius);
            // Raised after the radius is set, so that listeners already find the new value.
            BattleEvents.OrbitChanged.Raise(shipId);
        }
    }

    public void Destroy()
    {
        BattleEvents.TargetChanged.Listen(OnTargetChange, isAdd: false);
        preferredRadii.Clear();
    }

    private void OnTargetChange(int shipId, int oldTargetId, int newTargetId)
    {
        if (oldTargetId == ownerSP.EntityId && IsContainOrbit(shipId))
        {
            RemoveOrbit(shipId);
        }
        else if (newTargetId == ownerSP.EntityId && !IsContainOrbit(shipId))
        {
            AddOrbit(shipId);
        }
        else
        {
            return;
        }

        AssignOrbits();
    }

    private void AssignOrbits()
    {
        // A Dictionary allows Remove during its own enumeration in modern .NET, so no copy of the
        // keys is needed.
        foreach (var attackerId in preferredRadii.Keys)
        {
            if (EntityManager.Instance.Get(attackerId) is not Spaceship ship || !ship.IsExist())
            {
                preferredRadii.Remove(attackerId); // destroyed ships never change their target
            }
        }

        usedRadii.Clear();
        var radius = 0f;
        foreach (var (attackerId, preferredRadius) in preferredRadii)
        {
            // A taken radius is replaced by one step below the radius given just before, but not
            // below the minimum. Three ships that prefer 300 get 300, 250 and 200. The first ship
            // always gets its preference, as the set is still empty.
            radius = usedRadii.Add(preferredRadius) ? preferredRadius : MathF.Max(radius - OrbitStep, MinOrbitRadius);
            SetSPOrbit(attackerId, radius);
        }
    }
}
