using PB;

namespace FleetClient;

// The muzzles that the server has numbered for the ship.
public sealed partial class SpaceshipRData
{
    private readonly HashSet<int> takenMuzzles = [];

    /// <summary>By ascending entity id.</summary>
    public List<FightMuzzle> m_fightMuzzles => m_fightShip.muzzle;

    /// <summary>
    /// The entity id of the muzzle that the model's data knows by this place. Each is handed out once; a second time,
    /// and for a place without a muzzle, it is 0.
    /// </summary>
    public int GetMuzzleEIByMSI(int muzzleSortIndex)
    {
        if (takenMuzzles.Contains(muzzleSortIndex))
        {
            Logger.LogErrorUnlimited(
                $"MuzzleEI: entityId({m_entityId}) : defineId({thing.defineId}) : muzzleSortIndex({muzzleSortIndex})");
            return 0;
        }

        if (muzzleSortIndex < 0 || muzzleSortIndex >= m_fightMuzzles.Count)
        {
            Logger.LogErrorUnlimited(
                $"MuzzleEI : entityId({m_entityId}) : defineId({thing.defineId}) : "
                + $"m_fightMuzzles.Count({m_fightMuzzles.Count}) : muzzleSortIndex({muzzleSortIndex})");
            return 0;
        }

        takenMuzzles.Add(muzzleSortIndex);
        return m_fightMuzzles[muzzleSortIndex].entityId;
    }
}
