using PB;

namespace FleetClient.LocalServer;

/// <summary>
/// What all shots of a battle were fired with. The players' shots fly on their own clients, so one may hit there when
/// it has ended here.
/// </summary>
internal sealed class Shots
{
    private readonly Dictionary<int, BaseDevice> weapons = [];

    public BaseDevice? Find(int shotId) => weapons.GetValueOrDefault(shotId);

    public void Add(S2CFightOperate answer)
    {
        foreach (var cast in answer.results)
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
