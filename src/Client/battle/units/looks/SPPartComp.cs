namespace FleetClient;

/// <summary>
/// Parts of a ship's hull. Create this before other objects with colliders are attached to the ship, as it uses all
/// colliders that it finds.
/// </summary>
public sealed class SPPartComp
{
    private readonly List<SPPart> spParts = new(4);

    public SPPartComp(Spaceship ownerSP)
    {
        var partColliders = ownerSP.RootGO?.GetComponentsInChildren<CollisionMC>(includeInactive: true) ?? [];
        foreach (var partCollider in partColliders)
        {
            var partData = ownerSP.SpaceshipRData.m_fightShipParts.Find(
                part => (int)part.part == (int)partCollider.m_spaceshipPartType);
            if (partData is null)
            {
                Logger.LogErrorUnlimited(
                    $"SPPart : not in the fight : {ownerSP.EntityId} : {partCollider.m_spaceshipPartType}");
                continue;
            }

            var part = new SPPart(ownerSP, ownerSP.m_roleId, ownerSP.EntityId, partData.entityId, partCollider);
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
