using System.Numerics;
using FleetClient;
using FleetEngine;
using Orv.Config;
using Orv.EventType;
using PB;

namespace Orv;

/// <summary>
/// Object of the battle world. Ships, drones, satellites and asteroids have an entity with the same id in the scene.
/// Emitters, mouths and bullets exist only here. A unit moves only while <see cref="isActive"/> is true, even if it is dead.
/// </summary>
public sealed class Unit : Entity, IAwake, IAwake<int>, IDestroy
{
    /// <summary>True if the unit is in use, whether alive or dead. Set when units are launched or withdrawn.</summary>
    public bool isActive = true;

    public int campId;
    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;

    /// <summary>Offset between the real position and the one displayed in a replay.</summary>
    public Vector3 ReplayDeltaPos;

    private bool isDead = true;
    private Unit? targetUnit;
    private int referenceCount;
    private bool isRecyclePending;

    /// <summary>Id of the table row. The table depends on the type.</summary>
    public int ConfigId { get; set; }

    public EntityType EntityType { get; set; }

    /// <summary>Creator of the unit: the mouth for a bullet, the emitter for a mouth, the caster for an emitter.</summary>
    public Unit? Owner { get; set; }

    /// <summary>Unit that cast the skill.</summary>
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

    /// <summary>Cancelled when the unit is removed. Pass it to long-running tasks of the unit's components.</summary>
    public OrvCancellationToken? CancellationToken { get; set; }

    /// <summary>Token that is reused each time the unit is taken from the pool.</summary>
    internal OrvCancellationToken ReusableToken { get; } = new();

    public bool IsActive => isActive && !isDead;

    /// <summary>True if the unit is dead. Setting it, to any value, first stops the unit's emitters.</summary>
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

    /// <summary>Table row of the unit. Only units of type Orv_None have one.</summary>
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

    /// <summary>Direction in which the unit looks. Setting it resets the roll angle.</summary>
    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, rotation);
        set => Rotation = isActive ? Maths.LookRotation(value) : rotation;
    }

    protected override string Description => $"{Id}, type: {EntityType}, configId: {ConfigId}";

    /// <summary>
    /// Adds a reference. Call this if the unit may be accessed after its end: pooled units are reused only after all
    /// references have been released.
    /// </summary>
    public void Retain() => referenceCount++;

    public void Release()
    {
        if (--referenceCount == 0 && isRecyclePending)
        {
            isRecyclePending = false;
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

    /// <summary>Resets all data when the unit is created or taken from the pool.</summary>
    internal void Begin(int configId)
    {
        (isActive, isDead, campId, ConfigId, EntityType) = (true, true, 0, configId, EntityType.Orv_None);
        (position, rotation, ReplayDeltaPos) = (default, Quaternion.Identity, default);
        (Owner, Attacker, TargetUnit, CancellationToken) = (null, null, null, null);
        ReusableToken.Reset();
    }

    /// <summary>
    /// Called at the end of the unit. If there are still references, the last <see cref="Release"/> returns it to the pool.
    /// </summary>
    internal void End()
    {
        TargetUnit = null;
        isRecyclePending = IsFromPool && referenceCount > 0;
        IsFromPool &= !isRecyclePending;
    }
}

public sealed class UnitAwakeSystem : AwakeSystem<Unit, int>
{
    protected override void Awake(Unit self, int configId) => self.Begin(configId);
}

public sealed class UnitDestroySystem : DestroySystem<Unit>
{
    /// <summary>
    /// Removes the unit from the list of <see cref="UnitComponent"/>, as units are often disposed without being removed there.
    /// </summary>
    protected override void Destroy(Unit self)
    {
        self.GetParent<UnitComponent>()?.AllUnits.Remove(self);
        self.End();
    }
}
