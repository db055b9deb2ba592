using System.Numerics;
using PB;

namespace Orv;

/// <summary>
/// Lets a unit use skills. Its casts, and the emitters that their bullets raise, are numbered from 1;
/// <see cref="SkillComponentSystem"/> acts on it.
/// </summary>
public sealed class SkillComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>Room for what a ship usually fires at once, so that none is made in the fight.</summary>
    private const int UsualCasts = 8;

    public XPlayDirector? Director { get; set; }

    /// <summary>Set from the first cast on.</summary>
    public bool IsBeginPlay { get; set; }

    /// <summary>The timelines of running casts by their numbers.</summary>
    public Dictionary<int, XPlayCutSceneData> CutSceneDatas { get; } = new(UsualCasts);

    /// <summary>The number of the last cast.</summary>
    public int SkillIndex { get; set; }

    /// <summary>The bullets that the judge lets a cast fire, by its number.</summary>
    public Dictionary<int, List<FightBullet>> SkillBulletDic { get; } = new(UsualCasts);

    /// <summary>What each cast may still summon, by its number: others may begin before it does.</summary>
    internal Dictionary<int, List<FightSatellite>> SatelliteDic { get; } = [];

    /// <summary>What the last cast may summon.</summary>
    public List<FightSatellite>? Satellites { get; set; }

    public List<Unit> SummonUnits { get; } = [];

    /// <summary>What the last cast aims at.</summary>
    public Vector3 TargetPos { get; set; }

    /// <summary>By their ids. One that ends during a walk over them stays until the unit's own step.</summary>
    public Dictionary<long, Unit> emitters { get; } = new(UsualCasts);

    public List<long> waitRemoveEmitterIds { get; } = new(UsualCasts);

    /// <summary>Whether a main artillery of the unit fires, which keeps its normal devices silent.</summary>
    public bool IsInMainArtilleryStatus
    {
        get
        {
            foreach (var emitter in emitters.Values)
            {
                if (emitter.GetComponent<EmitterComponent>() is
                    { HasEnded: false, EmitterData.skillType: ESkillType.MainArtillery })
                {
                    return true;
                }
            }

            return false;
        }
    }
}

public sealed class SkillComponentAwakeSystem : AwakeSystem<SkillComponent>
{
    protected override void Awake(SkillComponent self) => self.Director = MonoPool.Instance.Fetch<XPlayDirector>();
}

public sealed class SkillComponentFixedUpdateSystem : FixedUpdateSystem<SkillComponent>
{
    protected override void FixedUpdate(SkillComponent self) => SkillComponentSystem.FixedUpdate(self);
}

public sealed class SkillComponentDestroySystem : DestroySystem<SkillComponent>
{
    protected override void Destroy(SkillComponent self) => SkillComponentSystem.Destroy(self);
}
