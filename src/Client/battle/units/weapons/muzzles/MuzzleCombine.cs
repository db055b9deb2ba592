using XPlay;

namespace FleetClient;

/// <summary>Muzzles on one part of a hull and their possible targets, which are updated twice a second.</summary>
public sealed partial class MuzzleCombine
{
    private const float HalfAttackAngle = 60f;
    private const float TargetUpdateInterval = 0.5f;

    private readonly Spaceship ownerSP;
    private readonly SpaceshipPartTypeEnum hullPart;
    private readonly List<NormalMuzzle> normalMuzzles = [];
    private readonly List<TacticalMuzzle> tacticalMuzzles = [];
    private readonly BattleTimerWraper targetUpdateTimer = BattleTimerWraperPool.Instance.Get(null);

    public MuzzleCombine(Spaceship ownerSP, SpaceshipPartTypeEnum hullPart, List<MouthInfo> muzzleInfos)
    {
        (this.ownerSP, this.hullPart) = (ownerSP, hullPart);
        foreach (var muzzleInfo in muzzleInfos)
        {
            if (muzzleInfo.deviceType == EDeviceType.Normal)
            {
                normalMuzzles.Add(
                    Register(new NormalMuzzle(ownerSP, ownerSP.EntityId, GetEntityId(muzzleInfo), hullPart, muzzleInfo)));
            }
            else if (muzzleInfo.deviceType == EDeviceType.Tactics)
            {
                tacticalMuzzles.Add(
                    Register(new TacticalMuzzle(ownerSP, ownerSP.EntityId, GetEntityId(muzzleInfo), hullPart, muzzleInfo)));
            }
        }
    }

    /// <summary>Entity id of the first normal muzzle, or -1.</summary>
    public int GetNMEI() => normalMuzzles is [var first, ..] ? first.EntityId : -1;

    /// <summary>Entity id of the first tactical muzzle, or -1.</summary>
    public int GetTMEI() => GetTM()?.EntityId ?? -1;

    public TacticalMuzzle? GetTM() => tacticalMuzzles.Count > 0 ? tacticalMuzzles[0] : null;

    /// <summary>Normal muzzle with this index in the model's data, or null.</summary>
    public NormalMuzzle? FindNormalMuzzle(int muzzleIndex)
    {
        foreach (var muzzle in normalMuzzles)
        {
            if (muzzle.GetMuzzleIndex() == muzzleIndex)
            {
                return muzzle;
            }
        }

        return null;
    }

    /// <summary>Updates the possible targets twice a second. Call every frame.</summary>
    public void Update()
    {
        if (targetUpdateTimer.Finish)
        {
            targetUpdateTimer.Start(false, "", TargetUpdateInterval);
            UpdateTarget();
        }
    }

    public void Reset()
    {
        targetUpdateTimer.Stop();
        normalMuzzles.ForEach(static muzzle => muzzle.Reset());
        ClearTargets();
    }

    public void Destroy()
    {
        ClearTargets();
        BattleTimerWraperPool.Instance.Release(targetUpdateTimer);
        normalMuzzles.ForEach(Unregister);
        tacticalMuzzles.ForEach(Unregister);
        normalMuzzles.Clear();
        tacticalMuzzles.Clear();
    }

    private static T Register<T>(T muzzle) where T : BaseMuzzle
    {
        EntityManager.Instance.Add(muzzle);
        return muzzle;
    }

    private static void Unregister(BaseMuzzle muzzle)
    {
        EntityManager.Instance.Remove(muzzle);
        muzzle.Destroy();
    }

    private int GetEntityId(MouthInfo muzzleInfo) => ownerSP.SpaceshipRData.GetMuzzleEIByMSI(muzzleInfo.id);

    /// <summary>Entity id of the first muzzle that is ready for this device group, or -1.</summary>
    private int GetAvailableNMEI(int muzzleGroup)
    {
        foreach (var muzzle in normalMuzzles)
        {
            if (muzzle.IsAvailable(muzzleGroup))
            {
                return muzzle.EntityId;
            }
        }

        return -1;
    }
}
