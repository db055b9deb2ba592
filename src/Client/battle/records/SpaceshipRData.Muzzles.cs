using PB;

namespace FleetClient;

// Assigns the muzzles in the server's message to the ship's model.
public sealed partial class SpaceshipRData
{
    private readonly HashSet<int> assignedMuzzles = [];

    /// <summary>The ship's muzzles, sorted by entity id.</summary>
    public List<FightMuzzle> m_fightMuzzles => m_fightShip.muzzle;

    /// <summary>
    /// Entity id of the muzzle at this index of the model data. Each muzzle is returned only once. Returns 0 for a repeated
    /// or invalid index.
    /// </summary>
    public int GetMuzzleEIByMSI(int muzzleSortIndex)
    {
        if (assignedMuzzles.Contains(muzzleSortIndex))
        {
            Logger.LogErrorUnlimited(
                $"MuzzleEI: entityId({m_entityId}) : defineId({fightObject.defineId}) : muzzleSortIndex({muzzleSortIndex})");
            return 0;
        }

        if (muzzleSortIndex < 0 || muzzleSortIndex >= m_fightMuzzles.Count)
        {
            Logger.LogErrorUnlimited(
                $"MuzzleEI : entityId({m_entityId}) : defineId({fightObject.defineId}) : "
                + $"m_fightMuzzles.Count({m_fightMuzzles.Count}) : muzzleSortIndex({muzzleSortIndex})");
            return 0;
        }

        assignedMuzzles.Add(muzzleSortIndex);
        return m_fightMuzzles[muzzleSortIndex].entityId;
    }
}
