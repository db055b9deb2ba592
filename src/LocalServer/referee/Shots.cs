using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// Weapons of all projectiles in a battle. Kept after a projectile has ended here, because it may still hit on the player's
/// client.
/// </summary>
internal sealed class Shots
{
    private readonly Dictionary<int, BaseDevice> weapons = [];

    public BaseDevice? Find(int shotId) => weapons.GetValueOrDefault(shotId);

    public void Add(S2CFightOperate reply)
    {
        foreach (var cast in reply.results)
        {
            if (EntityManager.Instance.Get(cast.mId) is BaseDevice weapon)
            {
                Add(cast.bullets, weapon);
            }
        }
    }

    private void Add(List<FightBullet> shots, BaseDevice weapon)
    {
        foreach (var shot in shots)
        {
            weapons[shot.@base?.entityId ?? 0] = weapon;
            Add(shot.child, weapon);
        }
    }
}
