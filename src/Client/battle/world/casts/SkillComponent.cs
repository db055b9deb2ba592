using System.Numerics;
using PB;

namespace Orv;

/// <summary>
/// Lets a unit cast skills. Casts and follow-up emitters are numbered from 1. <see cref="SkillComponentSystem"/> contains
/// the functions.
/// </summary>
public sealed class SkillComponent : Entity, IAwake, IFixedUpdate, IDestroy
{
    /// <summary>Initial capacity: the usual number of simultaneous casts, to avoid allocations during a fight.</summary>
    private const int InitialCastCapacity = 8;

    public XPlayDirector? Director { get; set; }

    /// <summary>True from the first cast on.</summary>
    public bool IsBeginPlay { get; set; }

    /// <summary>Timelines of running casts by cast id.</summary>
    public Dictionary<int, XPlayCutSceneData> CutSceneDatas { get; } = new(InitialCastCapacity);

    /// <summary>Id of the last cast.</summary>
    public int SkillIndex { get; set; }

    /// <summary>Bullets that the judge has approved, by cast id.</summary>
    public Dictionary<int, List<FightBullet>> SkillBulletDic { get; } = new(InitialCastCapacity);

    /// <summary>
    /// Satellites that casts may still create, by cast id. Needed because other casts may start before they are created.
    /// </summary>
    internal Dictionary<int, List<FightSatellite>> SatelliteDic { get; } = [];

    /// <summary>Satellites of the last cast.</summary>
    public List<FightSatellite>? Satellites { get; set; }

    public List<Unit> SummonUnits { get; } = [];

    /// <summary>Target position of the last cast.</summary>
    public Vector3 TargetPos { get; set; }

    /// <summary>
    /// Emitters by id. Ended ones are removed in this component's update, so that the dictionary doesn't change during a
    /// loop.
    /// </summary>
    public Dictionary<long, Unit> emitters { get; } = new(InitialCastCapacity);

    public List<long> waitRemoveEmitterIds { get; } = new(InitialCastCapacity);

    /// <summary>True while the unit's main artillery fires, which blocks its normal devices.</summary>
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
