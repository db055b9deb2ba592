using XPlay;

namespace FleetClient;

/// <summary>
/// Muzzle for automatic weapons. Has a separate cooldown for each device group, so that a gun doesn't delay the missiles of
/// the same muzzle.
/// </summary>
public sealed class NormalMuzzle(
    Spaceship owner, int parentEI, int entityId, SpaceshipPartTypeEnum spaceshipPartType, MouthInfo mouthInfo)
    : SPBaseMuzzle(owner, parentEI, entityId, spaceshipPartType, mouthInfo)
{
    /// <summary>Cooldown factor for muzzles on destroyed parts of the hull.</summary>
    private const float BrokenPartFactor = 2f;

    private readonly BattleTimerWraper[] cdTWs = Array.ConvertAll(
        new int[BattleDefine.MaxMuzzleCDGroupCount], static _ => BattleTimerWraperPool.Instance.Get(null));

    public bool IsAvailable(int muzzleGroup) => GroupOf(muzzleGroup).Finish;

    /// <summary>Starts the cooldown. Does nothing in replays, as they contain all shots.</summary>
    public void StartCD(int muzzleGroup, float cdTime)
    {
        if (!BattleRDataManager.Instance.IsLOGMode)
        {
            var group = GroupOf(muzzleGroup);
            group.Stop();
            group.Start(false, "", m_owner.IsSPPartDestroy(m_spaceshipPartType) ? BrokenPartFactor * cdTime : cdTime);
        }
    }

    public void Reset() => Array.ForEach(cdTWs, static group => group.Stop());

    public override void Destroy()
    {
        // At the end of a battle, entities are destroyed before their ships, which then destroy them again.
        if (!IsDestroy)
        {
            Array.ForEach(cdTWs, BattleTimerWraperPool.Instance.Release);
            base.Destroy();
        }
    }

    private BattleTimerWraper GroupOf(int muzzleGroup) => cdTWs[Math.Clamp(muzzleGroup, 0, cdTWs.Length - 1)];
}
