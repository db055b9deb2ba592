namespace FleetClient;

/// <summary>
/// The sections of a ship's hull. To be made before anything else with colliders hangs on the ship, as it takes them all.
/// </summary>
public sealed class SPPartComp
{
    private readonly List<SPPart> spParts = new(4);

    public SPPartComp(Spaceship ownerSP)
    {
        var sections = ownerSP.RootGO?.GetComponentsInChildren<CollisionMC>(includeInactive: true) ?? [];
        foreach (var section in sections)
        {
            var known = ownerSP.SpaceshipRData.m_fightShipParts.Find(
                part => (int)part.part == (int)section.m_spaceshipPartType);
            if (known is null)
            {
                Logger.LogErrorUnlimited(
                    $"SPPart : not in the fight : {ownerSP.EntityId} : {section.m_spaceshipPartType}");
                continue;
            }

            var part = new SPPart(ownerSP, ownerSP.m_roleId, ownerSP.EntityId, known.entityId, section);
            spParts.Add(part);
            EntityManager.Instance.Add(part);
        }
    }

    public void EnableCollider(bool isEnable)
    {
        foreach (var part in spParts)
        {
            part.EnableCollider(isEnable);
        }
    }

    public void Destroy()
    {
        foreach (var part in spParts)
        {
            EntityManager.Instance.Remove(part);
            part.Destroy();
        }

        spParts.Clear();
    }
}
