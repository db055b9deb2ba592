using XPlay;

namespace FleetClient;

/// <summary>
/// A muzzle for devices that fire by themselves. Each group of devices waits for it on its own, so that a gun doesn't
/// hold up the missiles beside it.
/// </summary>
public sealed class NormalMuzzle(
    Spaceship owner, int parentEI, int entityId, SpaceshipPartTypeEnum spaceshipPartType, MouthInfo mouthInfo)
    : SPBaseMuzzle(owner, parentEI, entityId, spaceshipPartType, mouthInfo)
{
    /// <summary>How much longer it takes on a part of the hull that is shot up.</summary>
    private const float BrokenPartFactor = 2f;

    private readonly BattleTimerWraper[] cdTWs = Array.ConvertAll(
        new int[BattleDefine.MaxMuzzleCDGroupCount], static _ => BattleTimerWraperPool.Instance.Get(null));

    public bool IsAvailable(int muzzleGroup) => GroupOf(muzzleGroup).Finish;

    /// <summary>In a replay the records say when it fires.</summary>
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
        // At the end of a battle all entities go before their ships.
        if (!IsDestroy)
        {
            Array.ForEach(cdTWs, BattleTimerWraperPool.Instance.Release);
            base.Destroy();
        }
    }

    private BattleTimerWraper GroupOf(int muzzleGroup) => cdTWs[Math.Clamp(muzzleGroup, 0, cdTWs.Length - 1)];
}
