using System.Numerics;
using FleetClient;
using FleetEngine;
using Orv.Config;
using Orv.EventType;
using PB;

namespace Orv;

/// <summary>
/// Anything that exists in the battle world: what mirrors a ship, drone, satellite or asteroid of the scene under the
/// same number, and the emitters, mouths and bullets of the world itself. It moves only while it is active; being dead
/// does not keep it from moving.
/// </summary>
public sealed class Unit : Entity, IAwake, IAwake<int>, IDestroy
{
    /// <summary>Active, whether it lives or not. To be written by those who launch and withdraw units.</summary>
    public bool isActive = true;

    public int campId;
    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;

    /// <summary>How far a recorded battle shows it from its place.</summary>
    public Vector3 ReplayDeltaPos;

    private bool isDead = true;
    private Unit? targetUnit;
    private int holders;
    private bool isWaitingForHolders;

    /// <summary>The key of the unit's config row; the type says in which table.</summary>
    public int ConfigId { get; set; }

    public EntityType EntityType { get; set; }

    /// <summary>What made it: the mouth of a bullet, the emitter of a mouth, the caster of an emitter.</summary>
    public Unit? Owner { get; set; }

    /// <summary>Whose skill it comes from.</summary>
    public Unit? Attacker { get; set; }

    public Unit? TargetUnit
    {
        get => targetUnit;
        set
        {
            value?.Retain();
            targetUnit?.Release();
            targetUnit = value;
        }
    }

    /// <summary>Cancelled when the unit is removed. Long work of its components listens to it.</summary>
    public OrvCancellationToken? CancellationToken { get; set; }

    /// <summary>The one that the unit gets in each of its lives.</summary>
    internal OrvCancellationToken OwnToken { get; } = new();

    public bool IsActive => isActive && !isDead;

    /// <summary>Writing it, whatever the value, first stops the unit's emitters.</summary>
    public bool IsDead
    {
        get => isDead;
        set
        {
            GetComponent<SkillComponent>()?.DoEmitterInterrupt();
            isDead = value;
        }
    }

    public EntityType EntityMainType => BattleUtil.ConvertEntityMainType(EntityType);

    public int CampId => EntityType == EntityType.Orv_None ? Config?.campId ?? 0 : campId;

    /// <summary>Only units without a type have such a row.</summary>
    public UnitConfig? Config => EntityType == EntityType.Orv_None ? UnitConfigCategory.Find(ConfigId) : null;

    public object? TableConfig => EntityType switch
    {
        EntityType.Orv_None => Config,
        EntityType.Orv_Spaceship => SpaceshipCategory.Instance?.Get(ConfigId),
        EntityType.Orv_Aerolite => BattleElementCategory.Instance?.Get(ConfigId),
        EntityType.Orv_Drone or EntityType.Orv_Satellite => DroneCategory.Instance?.Get(ConfigId),
        _ => null,
    };

    public Vector3 Position
    {
        get => position;
        set
        {
            if (isActive)
            {
                var change = ChangePosition.Instance;
                (change.OldPos, position, change.Unit) = (position, value, this);
                Game.EventSystem.PublishClass(change);
            }
        }
    }

    public Quaternion Rotation
    {
        get => rotation;
        set
        {
            if (isActive)
            {
                (rotation, ChangeRotation.Instance.Unit) = (value, this);
                Game.EventSystem.PublishClass(ChangeRotation.Instance);
            }
        }
    }

    /// <summary>Turning it this way leaves no roll.</summary>
    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, rotation);
        set => Rotation = isActive ? Maths.LookRotation(value) : rotation;
    }

    protected override string Description => $"{Id}, type: {EntityType}, configId: {ConfigId}";

    /// <summary>
    /// To be called by who may look at the unit after its end. The units of shots are used again, but not before all have
    /// let go of them.
    /// </summary>
    public void Retain() => holders++;

    public void Release()
    {
        if (--holders == 0 && isWaitingForHolders)
        {
            isWaitingForHolders = false;
            ObjectPool.Instance.Recycle(this);
        }
    }

    public Unit? GetOwnerEmitterMouth() => EntityType == EntityType.Orv_Bullet ? Owner : null;

    public Unit? GetOwnerEmitter() => EntityType switch
    {
        EntityType.Orv_Bullet => Owner?.Owner,
        EntityType.Orv_EmitterMouth => Owner,
        _ => null,
    };

    /// <summary>Begins a life. Nothing is left of the one before.</summary>
    internal void Begin(int configId)
    {
        (isActive, isDead, campId, ConfigId, EntityType) = (true, true, 0, configId, EntityType.Orv_None);
        (position, rotation, ReplayDeltaPos) = (default, Quaternion.Identity, default);
        (Owner, Attacker, TargetUnit, CancellationToken) = (null, null, null, null);
        OwnToken.Renew();
    }

    /// <summary>Leaves giving the unit back to the last one who holds it.</summary>
    internal void End()
    {
        TargetUnit = null;
        isWaitingForHolders = IsFromPool && holders > 0;
        IsFromPool &= !isWaitingForHolders;
    }
}

public sealed class UnitAwakeSystem : AwakeSystem<Unit, int>
{
    protected override void Awake(Unit self, int configId) => self.Begin(configId);
}

public sealed class UnitDestroySystem : DestroySystem<Unit>
{
    /// <summary>Many end a unit without asking its registry, which must not keep the dead.</summary>
    protected override void Destroy(Unit self)
    {
        self.GetParent<UnitComponent>()?.AllUnits.Remove(self);
        self.End();
    }
}
