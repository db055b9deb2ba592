using XPlay;

namespace FleetClient;

/// <summary>
/// Muzzle for automatic weapons. Has a separate cooldown for each device group, so that a gun doesn't delay the missiles of
/// the same muzzle.
/// </summary>
public sealed class NormalMuzzle(
    Spaceship owner, int parentId, int entityId, SpaceshipPartTypeEnum spaceshipPartType, MouthInfo muzzleInfo)
    : SPBaseMuzzle(owner, parentId, entityId, spaceshipPartType, muzzleInfo)
{
    /// <summary>Cooldown factor for muzzles on destroyed parts of the hull.</summary>
    private const float BrokenPartFactor = 2f;

    private readonly BattleTimerWraper[] cooldownTimers = Array.ConvertAll(
        new int[BattleDefine.MaxMuzzleCDGroupCount], static _ => BattleTimerWraperPool.Instance.Get(null));

    public bool IsAvailable(int muzzleGroup) => TimerOfGroup(muzzleGroup).Finish;

    /// <summary>Starts the cooldown. Does nothing in replays, as they contain all shots.</summary>
    public void StartCD(int muzzleGroup, float cooldown)
    {
        if (!BattleRDataManager.Instance.IsLOGMode)
        {
            var cooldownTimer = TimerOfGroup(muzzleGroup);
            cooldownTimer.Stop();
            cooldownTimer.Start(false, "", m_owner.IsSPPartDestroy(m_spaceshipPartType) ? BrokenPartFactor * cooldown : cooldown);
        }
    }

    public void Reset() => Array.ForEach(cooldownTimers, static timer => timer.Stop());

    public override void Destroy()
    {
        // At the end of a battle, entities are destroyed before their ships, which then destroy them again.
        if (!IsDestroy)
        {
            Array.ForEach(cooldownTimers, BattleTimerWraperPool.Instance.Release);
            base.Destroy();
        }
    }

    private BattleTimerWraper TimerOfGroup(int muzzleGroup) =>
        cooldownTimers[Math.Clamp(muzzleGroup, 0, cooldownTimers.Length - 1)];
}
